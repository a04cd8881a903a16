import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { View } from 'react-native'
import { State, type PanGesture, type TapGesture } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'
import { api } from '@/client/api'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { appActivity } from '@/platform/appActivity/fake'
import { PictureView } from '@/platform/picture'
import { screenReader } from '@/platform/screenReader'
import { catalogWork } from './fixtures/catalogWork'
import { HomeHero, type HomeHeroProps } from './HomeHero'

jest.mock('expo-router', () => ({ router: { push: jest.fn() }, useIsFocused: () => true }))
jest.mock('@/client/api')

const works = ['Harbour', 'Ferry', 'Lighthouse', 'Tide'].map(title => {
  const name = title.toLowerCase()
  return catalogWork({ id: name, slug: name, title, posterUrl: `https://pictures.test/${name}.webp` })
})

const hero = (props: Partial<HomeHeroProps> = {}) => <HomeHero works={works} {...props} />
const pass = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)))

async function show(props?: Partial<HomeHeroProps>) {
  render(hero(props), { wrapper: VordaTestProvider })
  await pass(0)
}

const ring = () => screen.getByRole('adjustable')
const middle = () => String(ring().props.accessibilityLabel).replace('Featured stories: ', '')
const pictures = () => screen.UNSAFE_queryAllByType(PictureView)

/** Middle of the test window, which is 750 points wide. */
const MIDDLE = 375

async function tap(absoluteX: number) {
  fireGestureHandler<TapGesture>(getByGestureTestId('hero-tap'), [
    { state: State.BEGAN },
    { state: State.ACTIVE },
    { state: State.END, absoluteX },
  ])
  await pass(700)
}

async function drag(distance: number, velocityX = 0) {
  fireGestureHandler<PanGesture>(getByGestureTestId('hero-drag'), [
    { state: State.BEGAN, absoluteX: MIDDLE },
    { state: State.ACTIVE, absoluteX: MIDDLE },
    { absoluteX: MIDDLE + distance },
    { state: State.END, absoluteX: MIDDLE + distance, velocityX },
  ])
  await pass(700)
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.mocked(router.push).mockClear()
  jest.mocked(api).mockReset()
  jest.mocked(View.prototype.measureInWindow).mockImplementation(answer => answer(70, 14, 250, 333))
})
afterEach(() => jest.useRealTimers())

test('a drag moves the hero to the next poster, and only a tap on the poster in the middle opens its work', async () => {
  await show()
  await drag(-40)
  expect(middle()).toBe('Ferry')
  expect(screen.getByText('Ferry', { includeHiddenElements: true })).toBeOnTheScreen()
  await drag(20, 300)
  expect(middle()).toBe('Ferry')
  await drag(20, 700)
  expect(middle()).toBe('Harbour')
  await tap(MIDDLE - 126)
  expect(middle()).toBe('Tide')
  expect(router.push).not.toHaveBeenCalled()
  await tap(MIDDLE + 125)
  expect(router.push).toHaveBeenCalledWith({
    pathname: '/work/[slug]',
    params: { slug: 'tide', zoom: 'poster' },
  })
})

test('the hero shows the next work every six seconds, but not in the background or while paused', async () => {
  await show()
  await pass(6600)
  expect(middle()).toBe('Ferry')
  act(() => appActivity.change(false))
  await pass(20_000)
  act(() => appActivity.change(true))
  await pass(5000)
  expect(middle()).toBe('Ferry')
  await pass(1600)
  expect(middle()).toBe('Lighthouse')
  screen.rerender(hero({ held: true }))
  await pass(20_000)
  expect(middle()).toBe('Lighthouse')
})

test('the hero stops changing posters while a screen reader is on or the hero has the focus', async () => {
  let readAloud = (_on: boolean) => {}
  jest.spyOn(screenReader, 'onChange').mockImplementationOnce(listener => {
    readAloud = listener
    return () => {}
  })
  await show()
  for (const [begin, end] of [
    [() => readAloud(true), () => readAloud(false)],
    [() => fireEvent(ring(), 'focus', {}), () => fireEvent(ring(), 'blur', {})],
  ] as const) {
    const story = middle()
    act(begin)
    await pass(20_000)
    expect(middle()).toBe(story)
    act(end)
    await pass(6600)
    expect(middle()).not.toBe(story)
  }
})

test('screen reader actions move the hero to another poster and open its work', async () => {
  await show()
  const perform = (actionName: string) =>
    fireEvent(ring(), 'accessibilityAction', { nativeEvent: { actionName } })
  perform('decrement')
  await pass(700)
  expect(middle()).toBe('Tide')
  perform('activate')
  expect(router.push).toHaveBeenCalledTimes(1)
})

test('the arrow keys move the hero to the previous or next poster', async () => {
  await show()
  for (const [key, title] of [
    ['ArrowLeft', 'Tide'],
    ['ArrowRight', 'Harbour'],
  ]) {
    fireEvent(ring(), 'keyDown', { nativeEvent: { key } })
    await pass(700)
    expect(middle()).toBe(title)
  }
})

test('the posters beside the first one load only after the first one has loaded', async () => {
  const onDrawn = jest.fn()
  await show({ onDrawn })
  expect(pictures()).toHaveLength(1)
  expect(onDrawn).not.toHaveBeenCalled()
  await act(async () => pictures()[0]?.props.onLoad())
  expect(pictures()).toHaveLength(4)
  expect(onDrawn).toHaveBeenCalledTimes(1)
})

const detail = (id: string) => ({ work: { id, slug: 'harbour' }, episodes: [{ id: 'e1', number: 1 }] })
const play = () => fireEvent.press(screen.getByRole('button', { name: 'Watch episode 1 of Harbour' }))

test('two presses on play load the work once and open its first episode', async () => {
  jest.mocked(api).mockResolvedValue(detail('harbour'))
  await show()
  play()
  play()
  await pass(0)
  expect(api).toHaveBeenCalledTimes(1)
  expect(jest.mocked(router.push).mock.calls).toEqual([['/watch/e1']])
})

test('the play button shows an error when the address of the featured work now belongs to another work', async () => {
  jest.mocked(api).mockResolvedValueOnce(detail('other')).mockResolvedValueOnce(detail('harbour'))
  await show()
  play()
  await pass(0)
  expect(screen.getByRole('alert')).toHaveTextContent(/Couldn’t open episode 1/)
  play()
  await pass(0)
  expect(screen.queryByRole('alert')).toBeNull()
  expect(router.push).toHaveBeenCalledWith('/watch/e1')
})

test('scrolling the hero away cancels a play request that is still loading', async () => {
  let answer = (_data: unknown) => {}
  jest.mocked(api).mockReturnValue(new Promise(resolve => void (answer = resolve)))
  await show()
  play()
  screen.rerender(hero({ visible: false }))
  await act(async () => answer(detail('harbour')))
  expect(jest.mocked(api).mock.calls[0]?.[1]?.signal?.aborted).toBe(true)
  expect(router.push).not.toHaveBeenCalled()
})

test("the hero's button resumes a started work, and opens the page of a work without episodes", async () => {
  const [first = catalogWork(), second = catalogWork()] = works
  const resume = new Map([[first.id, 'e/7']])
  await show({ works: [first, { ...second, episodeCount: 0 }], resume })
  fireEvent.press(screen.getByRole('button', { name: 'Continue watching Harbour' }))
  expect(router.push).toHaveBeenLastCalledWith('/watch/e%2F7')
  await drag(-100)
  fireEvent.press(screen.getByRole('button', { name: 'View the series Ferry' }))
  expect(router.push).toHaveBeenLastCalledWith(expect.objectContaining({ pathname: '/work/[slug]' }))
  expect(api).not.toHaveBeenCalled()
})
