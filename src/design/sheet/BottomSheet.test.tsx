import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState, type ReactNode } from 'react'
import { Modal, StyleSheet, Text, TextInput, View } from 'react-native'
import { State, type PanGesture } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'
import { pressBack } from '@/platform/backButton/fake'
import { keyboard, setKeyboardHeight } from '@/platform/keyboard/fake'
import { PageInFrontContext } from '../screen/PageInFrontContext'
import { web } from '../theme'
import { BottomSheet, type BottomSheetProps } from './BottomSheet'
import { SheetScrollView } from './SheetScrollView'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms))

type PanHandlers = Required<PanGesture['handlers']>
type PanEvent = Parameters<PanHandlers['onUpdate']>[0] & Parameters<PanHandlers['onEnd']>[0]

const episodes = <Text>Episodes</Text>

/** Renders an open sheet that is 400 points high. */
async function openSheet({ children = episodes, ...options }: Partial<BottomSheetProps> = {}) {
  const heard = { onClose: jest.fn(), onHidden: jest.fn() }
  const sheet = (visible: boolean, content: ReactNode) => (
    <BottomSheet testID="sheet" closeLabel="Close" visible={visible} {...heard} {...options}>
      {content}
    </BottomSheet>
  )
  const { rerender } = render(sheet(true, children))
  fireEvent(screen.getByTestId('sheet'), 'layout', { nativeEvent: { layout: { height: 400 } } })
  await pass(300)
  return {
    ...heard,
    show: (visible: boolean, content: ReactNode = episodes) => rerender(sheet(visible, content)),
  }
}

test('a sheet is hidden while another page is on top, and keeps its input', async () => {
  const onClose = jest.fn()
  function Message() {
    const [text, setText] = useState('')
    return <TextInput accessibilityLabel="Message" value={text} onChangeText={setText} />
  }
  const page = (inFront: boolean) => (
    <PageInFrontContext value={inFront}>
      <BottomSheet visible onClose={onClose} closeLabel="Close">
        <Message />
      </BottomSheet>
      <BottomSheet visible onClose={onClose} closeLabel="Close" presentation="inline" />
    </PageInFrontContext>
  )
  render(page(true))
  fireEvent.changeText(screen.getByLabelText('Message'), 'Thank you')
  screen.rerender(page(false))
  expect(screen.getByLabelText('Message', { includeHiddenElements: true })).not.toBeVisible()
  expect(pressBack()).toBe(false)

  screen.rerender(page(true))
  expect(screen.getByLabelText('Message')).toBeVisible()
  screen.getByDisplayValue('Thank you')
  expect(pressBack()).toBe(true)
})

test('a closing sheet keeps its content while it slides out, and then calls onHidden once', async () => {
  const { show, onHidden } = await openSheet()
  show(false, <Text>Nothing</Text>)
  await pass(100)
  expect(screen.getByText('Episodes')).toBeOnTheScreen()
  expect(onHidden).not.toHaveBeenCalled()
  await pass(300)
  expect(screen.queryByTestId('sheet')).toBeNull()
  expect(onHidden).toHaveBeenCalledTimes(1)
})

test('the page stays dark while the sheet slides in to replace its overlay', async () => {
  const sheet = (visible: boolean) => (
    <BottomSheet
      testID="sheet"
      closeLabel="Close"
      visible={visible}
      onClose={() => {}}
      overlay={!visible && <Text>Checking</Text>}
    />
  )
  render(sheet(false))
  screen.getByText('Checking')
  expect(screen.queryByTestId('sheet')).toBeNull()
  screen.rerender(sheet(true))
  await pass(100)
  screen.getByTestId('sheet')
  const looks = screen.UNSAFE_getAllByType(View).map(({ props }) => StyleSheet.flatten(props.style))
  const shade = looks.find(look => look?.backgroundColor === web.scrim)
  expect(shade?.opacity ?? 1).toBe(1)
})

test('a sheet that is reopened while it closes slides back in and does not call onHidden', async () => {
  const { show, onHidden } = await openSheet()
  show(false)
  await pass(100)
  show(true, <Text>Seasons</Text>)
  await pass(600)
  expect(screen.getByText('Seasons')).toBeOnTheScreen()
  expect(onHidden).not.toHaveBeenCalled()
})

test('a tap outside a sheet closes it', async () => {
  const { onClose } = await openSheet()
  fireEvent.press(screen.getByRole('button', { name: 'Close' }))
  expect(onClose).toHaveBeenCalledTimes(1)
})

test('the viewer cannot close a locked sheet', async () => {
  const { onClose } = await openSheet({ locked: true })
  fireEvent.press(screen.getByRole('button', { name: 'Close' }))
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose')
  fireEvent(screen.getByTestId('sheet'), 'accessibilityEscape')
  expect(onClose).not.toHaveBeenCalled()
  screen.unmount()

  const inline = await openSheet({ locked: true, presentation: 'inline' })
  expect(pressBack()).toBe(true)
  expect(inline.onClose).not.toHaveBeenCalled()
  screen.unmount()
  expect(pressBack()).toBe(false)
})

test('the back button first hides the keyboard, and only then closes the sheet', async () => {
  setKeyboardHeight(300)
  const { onClose } = await openSheet({ avoidKeyboard: true })
  const window = screen.UNSAFE_getByType(Modal)
  fireEvent(window, 'requestClose')
  expect(keyboard.isOpen()).toBe(false)
  expect(onClose).not.toHaveBeenCalled()
  fireEvent(window, 'requestClose')
  expect(onClose).toHaveBeenCalledTimes(1)
})

test.each([
  { says: 'a flick of 900 points a second', y: 1, velocityY: 900, closes: true },
  { says: 'a quarter of its height', y: 100, velocityY: 0, closes: true },
  { says: 'less than a quarter of its height', y: 99, velocityY: 0, closes: false },
  { says: 'a long way, then a push back up', y: 300, velocityY: -450, closes: false },
])('dragging a sheet down by $says closes it: $closes', async ({ y, velocityY, closes }) => {
  const { show, onClose, onHidden } = await openSheet()
  fireGestureHandler<PanGesture>(getByGestureTestId('sheet-drag'), [
    { state: State.BEGAN, translationY: 0 },
    { state: State.ACTIVE, translationY: 8 },
    { translationY: 8 + y },
    { state: State.END, translationY: 8 + y, velocityY },
  ])
  await pass(0)
  expect(onClose).toHaveBeenCalledTimes(closes ? 1 : 0)
  if (!closes) return
  show(false)
  await pass(400)
  expect(onHidden).toHaveBeenCalledTimes(1)
})

test('a sheet that was dragged shut slides back in when its parent keeps it open', async () => {
  await openSheet()
  const place = () => screen.getByTestId('sheet').props.jestAnimatedStyle.value.transform[0].translateY
  fireGestureHandler<PanGesture>(getByGestureTestId('sheet-drag'), [
    { state: State.BEGAN, translationY: 0 },
    { state: State.ACTIVE, translationY: 8 },
    { translationY: 200 },
    { state: State.END, translationY: 200, velocityY: 0 },
  ])
  await pass(250)
  expect(place()).toBe(400)
  await pass(500)
  expect(place()).toBe(0)
})

test.each([
  ['before', 0],
  ['after', 100],
])(
  'a sheet that its parent closes slides out, even if the viewer started to drag it just %s',
  async (_, closedForMs) => {
    const { show, onHidden } = await openSheet()
    const { handlers } = getByGestureTestId('sheet-drag') as PanGesture
    const finger = (translationY: number) => ({ translationY, velocityY: 0 }) as PanEvent
    const startDrag = () => handlers.onStart?.(finger(8))
    if (closedForMs === 0) startDrag()
    show(false)
    await pass(closedForMs)
    if (closedForMs > 0) startDrag()
    handlers.onUpdate?.(finger(40))
    handlers.onEnd?.(finger(40), true)
    await pass(500)
    expect(onHidden).toHaveBeenCalledTimes(1)
  },
)

test('a flick down does not close a sheet while its list is scrolled down', async () => {
  const flick = async () => {
    fireGestureHandler<PanGesture>(getByGestureTestId('sheet-drag'), [
      { state: State.BEGAN, translationY: 0 },
      { state: State.ACTIVE, translationY: 8 },
      { translationY: 60 },
      { state: State.END, translationY: 60, velocityY: 2000 },
    ])
    await pass(0)
  }
  const { show, onClose } = await openSheet({
    children: <SheetScrollView contentOffset={{ x: 0, y: 120 }} />,
  })
  await flick()
  expect(onClose).not.toHaveBeenCalled()
  show(true)
  await flick()
  expect(onClose).toHaveBeenCalledTimes(1)
})

test('a list reports its scroll position every 100 ms, and at once when it stops', async () => {
  const places: number[] = []
  render(
    <SheetScrollView
      testID="list"
      onScroll={({ nativeEvent }) => places.push(nativeEvent.contentOffset.y)}
    />,
  )
  const list = screen.getByTestId('list')
  const at = (y: number) => ({ nativeEvent: { contentOffset: { x: 0, y } } })
  for (const y of [10, 20, 30]) fireEvent(list, 'scroll', at(y))
  await pass(100)
  expect(places).toEqual([30])
  fireEvent(list, 'scroll', at(40))
  await pass(50)
  fireEvent(list, 'scrollEndDrag', at(50))
  await pass(200)
  expect(places).toEqual([30, 50])
})
