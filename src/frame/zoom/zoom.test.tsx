import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import {
  BaseNavigationContainer,
  createNavigationContainerRef,
  createNavigatorFactory,
  StackActions,
  StackRouter,
  useNavigationBuilder,
  useRoute,
  type DefaultNavigatorOptions,
  type EventMapBase,
  type ParamListBase,
  type StackNavigationState,
} from 'expo-router/react-navigation'
import { Fragment, Suspense, use, useRef } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { useReducedMotion } from 'react-native-reanimated'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { AndroidZoomTarget } from './AndroidZoomTarget'
import { CardZoomStage } from './CardZoomStage'
import { openZoomed } from './openZoomed'
import { ZoomStageTop } from './ZoomStageTop'
import { topZoomPageLevel, posterVeil } from './zoomValues'

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))
jest.mock('react-native-reanimated', () => ({
  __esModule: true,
  ...jest.requireActual('react-native-reanimated'),
  useReducedMotion: jest.fn(),
}))

/** A stack navigator that renders all its pages without animation. */
function Stack(
  props: DefaultNavigatorOptions<
    ParamListBase,
    undefined,
    StackNavigationState<ParamListBase>,
    object,
    EventMapBase,
    unknown
  >,
) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, props)
  return (
    <NavigationContent>
      {state.routes.map(({ key }) => (
        <Fragment key={key}>{descriptors[key]?.render()}</Fragment>
      ))}
    </NavigationContent>
  )
}
const { Navigator, Screen } = createNavigatorFactory(Stack)()
const stack = createNavigationContainerRef<ParamListBase>()

const target = { href: '/work/harbour', pathname: 'work', params: { slug: 'harbour' }, key: 'harbour' }

function Home() {
  const art = useRef<View>(null)
  return (
    <Pressable onPress={() => openZoomed(target, art.current, null)}>
      <View ref={art} />
      <Text>Cold Harbour</Text>
    </Pressable>
  )
}

/** The route suspends on this promise, so that it renders once before it mounts. */
let code: Promise<null>
const Late = () => use(code)

let hasPoster: boolean

function Work() {
  const stage = use(ZoomStageTop)
  return (
    <ScrollView testID="work" onScroll={event => stage?.scrolled(event.nativeEvent.contentOffset.y)}>
      {hasPoster && <AndroidZoomTarget />}
      <Text>{!stage || stage.landed ? 'Episodes' : 'Loading'}</Text>
    </ScrollView>
  )
}

function WorkRoute() {
  const { slug, zoom } = useRoute().params as { slug: string; zoom?: string }
  return (
    <Suspense>
      <CardZoomStage zoomKey={slug} zoom={zoom}>
        <Work />
      </CardZoomStage>
      <Late />
    </Suspense>
  )
}

const Search = () => null

const pages = () => stack.getRootState()?.routes.map(({ name }) => name)
const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms))
const back = () => act(async () => stack.goBack())
const go = (action: ReturnType<typeof StackActions.push | typeof StackActions.replace>) =>
  act(async () => stack.dispatch(action))

/** Lays out the frame of the page, and then the page inside it. */
async function layOut() {
  for (let round = 0; round < 2; round++) {
    const views = screen.UNSAFE_root.findAll(view => typeof view.type === 'string' && view.props.onLayout)
    for (const view of views) fireEvent(view, 'layout', { nativeEvent: { layout: { width: 1, height: 1 } } })
    await act(async () => {})
  }
}

/** Taps the card. The animation starts after 250 ms, since the card has no picture to wait for. */
async function openWork() {
  await act(async () => fireEvent.press(screen.getByText('Cold Harbour')))
  await layOut()
  await pass(250)
}
const IN = 500
const BACK = 430

beforeEach(async () => {
  jest.useFakeTimers()
  code = Promise.resolve(null)
  hasPoster = true
  jest.mocked(useReducedMotion).mockReturnValue(false)
  jest.mocked(router.push).mockImplementation(address => {
    const { pathname = '', params } = address as { pathname?: string; params?: object }
    stack.dispatch(StackActions.push(pathname, params))
  })
  const { measureInWindow, measureLayout } = View.prototype
  jest.mocked(measureInWindow).mockImplementation(answer => answer(0, 0, 112, 168))
  jest.mocked(measureLayout).mockImplementation((_, answer) => answer(85, 120, 220, 330))
  render(
    <VordaTestProvider>
      <BaseNavigationContainer ref={stack}>
        <Navigator>
          <Screen name="search" component={Search} />
          <Screen name="home" component={Home} />
          <Screen name="work" component={WorkRoute} />
        </Navigator>
      </BaseNavigationContainer>
    </VordaTestProvider>,
  )
  await go(StackActions.push('home'))
})

/** Returns whether posters are hidden, and whether the tabs are. */
const hidden = () => [posterVeil.get() === 1, topZoomPageLevel.get() > 0]

test('a page grows out of its card over the tabs, and shrinks back into the card before it is removed', async () => {
  await openWork()
  expect(hidden()).toEqual([true, false])
  screen.getByText('Loading')
  await pass(IN)
  expect(hidden()).toEqual([false, true])
  screen.getByText('Episodes')

  await back()
  expect(hidden()).toEqual([true, false])
  await pass(BACK - 100)
  expect(pages()).toEqual(['search', 'home', 'work'])
  await pass(100)
  expect(pages()).toEqual(['search', 'home'])
  expect(hidden()).toEqual([false, false])
})

const open = (name: string) => () => go(StackActions.push(name))
const replace = (name: string) => () => go(StackActions.replace(name))
test.each([
  ['going back during the opening animation', [back], ['search', 'home']],
  ['going back twice', [back, back], ['search', 'home']],
  ['a link that replaces the page', [replace('search')], ['search', 'home', 'search']],
  [
    'a link that opens another page during the animation back',
    [back, open('search')],
    ['search', 'home', 'search'],
  ],
])(
  '%s removes only the page that grew out of the card, and leaves no poster or tab hidden',
  async (_, steps, left) => {
    await openWork()
    await pass(200)
    for (const step of steps) await step()
    await pass(2 * IN)
    expect(pages()).toEqual(left)
    expect(hidden()).toEqual([false, false])
  },
)

test.each([
  [8, 'stays for its flight', 3],
  [9, 'goes at once', 2],
])(
  'a page flies back to its card only if it is scrolled by at most 8 points (here %i)',
  async (y, _, count) => {
    await openWork()
    await pass(IN)
    fireEvent.scroll(screen.getByTestId('work'), { nativeEvent: { contentOffset: { y } } })
    await back()
    expect(pages()).toHaveLength(count)
  },
)

test.each<[string, number, () => void]>([
  ['with reduced motion', 0, () => void jest.mocked(useReducedMotion).mockReturnValue(true)],
  ['without a poster', 1000, () => void (hasPoster = false)],
])('a page %s does not grow out of its card, but appears after %i ms', async (_, wait, prepare) => {
  prepare()
  await openWork()
  await pass(wait)
  screen.getByText('Episodes')
  expect(hidden()).toEqual([false, true])
  await back()
  expect(pages()).toEqual(['search', 'home'])
  expect(hidden()).toEqual([false, false])
})

test('a link to the work that is already open shows its page at once, without the opening animation', async () => {
  await openWork()
  await go(StackActions.replace('work', { slug: 'harbour', zoom: 'poster' }))
  screen.getByText('Episodes')
  expect(hidden()).toEqual([false, false])
})

test('a card that is not on the screen opens its page without the animation', () => {
  jest.mocked(View.prototype.measureInWindow).mockImplementation(answer => answer(0, 0, 0, 0))
  jest.mocked(router.push).mockImplementation(() => {})
  fireEvent.press(screen.getByText('Cold Harbour'))
  expect(router.push).toHaveBeenLastCalledWith('/work/harbour')
})
