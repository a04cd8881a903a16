import { AccessibilityInfo, type HostInstance } from 'react-native'
import { screenReader } from './index'

jest.useFakeTimers()
const heard = jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockImplementation(() => {})

const view = () => ({ isConnected: true }) as { isConnected: boolean } & HostInstance
const press = (target: HostInstance) => Reflect.get(screenReader.root, 'onClickCapture')({ target })

/** What is read once everything has come to rest. */
function next() {
  heard.mockClear()
  jest.advanceTimersByTime(1000)
  return heard.mock.calls.map(([target]) => target)
}

test('a form opened from a menu is heard from its heading on, and leads back to the button of the menu', () => {
  const [button, item, heading] = [view(), view(), view()]
  press(button)
  const closeMenu = screenReader.open(null)
  screenReader.focusFirst(item)
  expect(next()).toEqual([item])

  press(item)
  item.isConnected = false
  closeMenu()
  const closeForm = screenReader.open(null)
  screenReader.focusFirst(heading)
  expect(next()).toEqual([heading])
  closeForm()
  expect(next()).toEqual([button])
})

test('a sheet whose opener has gone leads to what had opened the one below; one that goes beneath another says nothing', () => {
  const [first, second] = [view(), view()]
  press(first)
  const closeLower = screenReader.open(null)
  press(second)
  const closeUpper = screenReader.open(null)
  second.isConnected = false
  closeLower()
  expect(next()).toEqual([])
  closeUpper()
  expect(next()).toEqual([first])
})

test('what has gone before its turn is left alone', () => {
  const heading = view()
  screenReader.focusFirst(heading)
  heading.isConnected = false
  expect(next()).toEqual([])
})
