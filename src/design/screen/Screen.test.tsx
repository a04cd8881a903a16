import { act, fireEvent, render as draw, screen } from '@testing-library/react-native'
import { useRef, type ReactElement } from 'react'
import { ScrollView, TextInput, View } from 'react-native'
import { setKeyboardHeight } from '@/platform/keyboard/fake'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { ScrollIntoView } from '../sheet/ScrollIntoView'
import { Screen } from './Screen'
import { useFieldReveal } from './useFieldReveal'
import { useKeyboardReveal } from './useKeyboardReveal'
import { useOnScrollEnd } from './useOnScrollEnd'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const render = (page: ReactElement) => draw(page, { wrapper: VordaTestProvider })
const scrollTo = jest.mocked(ScrollView.prototype.scrollTo)
const scrolled = () => scrollTo.mock.calls.map(([to]) => to)
const pass = (ms = 20) => act(() => jest.advanceTimersByTimeAsync(ms))

const KEYBOARD_TOP = 500

/** Opens or closes the keyboard, and resizes the page to end above it. */
function keyboard(height: 0 | 300) {
  act(() => setKeyboardHeight(height))
  fireEvent(screen.getAllByTestId('page')[0]!, 'layout', {
    nativeEvent: { layout: { height: 800 - height } },
  })
}

/** Bottom edge and height of the composer in the window. */
let bottom: number
let height: number

function Composer({ active = true }) {
  const box = useRef<View>(null)
  const reveal = useKeyboardReveal(box, active)
  return <View ref={box} testID="composer" onLayout={reveal} />
}

const scroll = (offset: number, content = 3000) =>
  fireEvent.scroll(screen.getByTestId('page'), {
    nativeEvent: {
      contentOffset: { y: offset },
      layoutMeasurement: { height: 800 },
      contentSize: { height: content },
    },
  })

beforeEach(() => {
  jest.useFakeTimers()
  scrollTo.mockClear()
  bottom = KEYBOARD_TOP - 30
  height = 60
  jest.mocked(View.prototype.measureInWindow).mockImplementation(function (this: View, answer) {
    if (this instanceof ScrollView) answer(0, 0, 300, KEYBOARD_TOP)
    else answer(0, bottom - height, 300, height)
  })
})
afterEach(() => {
  setKeyboardHeight(0)
  jest.useRealTimers()
})

test('an active composer is scrolled above the keyboard, an inactive one is not', async () => {
  const page = (active: boolean) => (
    <Screen testID="page">
      <Composer active={active} />
    </Screen>
  )
  render(page(true))
  scroll(200)
  await pass()
  expect(scrolled()).toEqual([])

  keyboard(300)
  fireEvent(screen.getByTestId('composer'), 'layout')
  await pass()
  expect(scrolled()).toEqual([{ y: 218, animated: false }])

  height = 0
  fireEvent(screen.getByTestId('composer'), 'layout')
  await pass()
  height = 60
  fireEvent(screen.getByTestId('composer'), 'layout')
  keyboard(0)
  await pass()
  expect(scrolled()).toHaveLength(1)

  screen.rerender(page(false))
  keyboard(300)
  fireEvent(screen.getByTestId('composer'), 'layout')
  await pass()
  expect(scrolled()).toHaveLength(1)
})

test('a focused field is scrolled above the keyboard, and no other page scrolls', () => {
  const target = { measureInWindow: (answer: (...frame: number[]) => void) => answer(0, 640, 300, 44) }
  const field = <TextInput accessibilityLabel="Name" />
  render(
    <>
      <Screen testID="page">{field}</Screen>
      <Screen />
    </>,
  )
  fireEvent(screen.getByLabelText('Name'), 'focus', { target })
  expect(scrolled()).toEqual([])
  keyboard(300)
  expect(scrolled()).toEqual([{ y: 232, animated: false }])
  fireEvent(screen.getByLabelText('Name'), 'focus', { target })
  expect(scrolled()).toHaveLength(2)
})

test('a form can scroll the page up to a field that is above the visible part', () => {
  jest.mocked(View.prototype.measureLayout).mockImplementation((_, answer) => answer(0, 500, 300, 44))
  function Form() {
    const field = useRef<View>(null)
    const reveal = useFieldReveal()
    return (
      <View ref={field}>
        <View testID="check" onTouchEnd={() => reveal(field.current)} />
      </View>
    )
  }
  render(
    <Screen testID="page">
      <Form />
    </Screen>,
  )
  fireEvent(screen.getByTestId('check'), 'touchEnd')
  scroll(800)
  fireEvent(screen.getByTestId('check'), 'touchEnd')
  expect(scrolled()).toEqual([{ y: 484, animated: true }])

  screen.rerender(
    <Screen scroll={false}>
      <Form />
    </Screen>,
  )
  fireEvent(screen.getByTestId('check'), 'touchEnd')
  expect(scrolled()).toHaveLength(1)
})

test('at the end of the page, a list loads more, but not while it is already loading', async () => {
  const more = jest.fn()
  function List({ page, loading = false }: { page: number; loading?: boolean }) {
    useOnScrollEnd(!loading, () => more(page))
    return null
  }
  const show = (list: React.ReactElement) => <Screen testID="page">{list}</Screen>
  render(show(<List page={1} />))
  scroll(0, 500)
  scroll(1500)
  screen.rerender(show(<List page={2} />))
  scroll(1600)
  screen.rerender(show(<List page={3} loading />))
  scroll(1700)
  await pass()
  expect(more.mock.calls).toEqual([[1], [2]])

  screen.rerender(show(<List page={4} />))
  await pass(200)
  expect(more).toHaveBeenLastCalledWith(4)
})

test.each([
  ['touches the page', 'touchStart'],
  ['turns the mouse wheel', 'wheel'],
  ['presses a mouse button', 'mouseDown'],
  ['presses a key', 'keyDown'],
])(
  'a message that was scrolled into view stays visible while content loads above it, until the viewer %s',
  async (_, input) => {
    height = 20
    bottom = KEYBOARD_TOP + 100
    render(
      <Screen testID="page">
        <ScrollIntoView>
          <View testID="news" />
        </ScrollIntoView>
      </Screen>,
    )
    const fill = () => fireEvent(screen.getByTestId('page'), 'contentSizeChange', 300, 2000)
    fireEvent(screen.getByTestId('news'), 'focus', { target: screen.getByTestId('news') })
    fireEvent(screen.getByTestId('news'), 'layout')
    expect(scrolled()).toEqual([{ y: 112, animated: true }])
    // The animated scroll did not reach its target, so the page now jumps there.
    await pass(1000)
    expect(scrolled().at(-1)).toEqual({ y: 112, animated: false })
    bottom = KEYBOARD_TOP + 30
    fill()
    expect(scrolled().at(-1)).toEqual({ y: 42, animated: false })

    scrollTo.mockClear()
    fireEvent(screen.getByTestId('news'), input)
    fill()
    expect(scrolled()).toEqual([])
  },
)
