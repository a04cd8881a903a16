import { AccessibilityInfo, type HostInstance } from 'react-native'
import { screenReader } from './index'

jest.useFakeTimers()
const heard = jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockImplementation(() => {})

const view = () => ({ isConnected: true }) as { isConnected: boolean } & HostInstance
const press = (target: HostInstance) => Reflect.get(screenReader.rootProps, 'onClickCapture')({ target })

/** Returns the views that get the focus within the next second. */
function next() {
  heard.mockClear()
  jest.advanceTimersByTime(1000)
  return heard.mock.calls.map(([target]) => target)
}

test('a form opened from a menu focuses its heading, and returns the focus to the menu button when it closes', () => {
  const [button, item, heading] = [view(), view(), view()]
  press(button)
  const closeMenu = screenReader.trackPanel(null)
  screenReader.focusFirst(item)
  expect(next()).toEqual([item])

  press(item)
  item.isConnected = false
  closeMenu()
  const closeForm = screenReader.trackPanel(null)
  screenReader.focusFirst(heading)
  expect(next()).toEqual([heading])
  closeForm()
  expect(next()).toEqual([button])
})

test('when a sheet closes and the button that opened it is gone, the focus moves to the button that opened the sheet below', () => {
  const [first, second] = [view(), view()]
  press(first)
  const closeLower = screenReader.trackPanel(null)
  press(second)
  const closeUpper = screenReader.trackPanel(null)
  second.isConnected = false
  closeLower()
  expect(next()).toEqual([])
  closeUpper()
  expect(next()).toEqual([first])
})

test('does not focus a view that was removed before the focus could move', () => {
  const heading = view()
  screenReader.focusFirst(heading)
  heading.isConnected = false
  expect(next()).toEqual([])
})
