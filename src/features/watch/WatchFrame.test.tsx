import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { ExpoRoot, router, Stack, usePathname } from 'expo-router'
import type { ComponentType } from 'react'
import { Text } from 'react-native'
import { State, type PanGesture } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { href } from '@/platform/links'
import { miniPlayer, type MiniPlayerTarget } from '@/rules/playback/miniPlayer'
import { WatchFrame } from './WatchFrame'

const TARGET: MiniPlayerTarget = {
  episodeId: 'e1',
  mediaVersionId: 'v1',
  viewerId: null,
  workSlug: 'ferry',
  title: 'Engine Room',
  workTitle: 'The Last Ferry Waits',
  artwork: null,
  seconds: 12,
  playing: true,
}

const Blank = () => null
const Watch = () => <WatchFrame testID="list" minimize={() => TARGET} />
const Layout = () => (
  <VordaTestProvider>
    <Stack screenOptions={{ headerShown: false }} />
    <Text testID="path">{usePathname()}</Text>
  </VordaTestProvider>
)

const ROUTES: Record<string, ComponentType> = {
  './_layout.tsx': Layout,
  './index.tsx': Blank,
  './work/[slug].tsx': Blank,
  './watch/[id].tsx': Watch,
}
const context = Object.assign((id: string) => ({ default: ROUTES[id] }), {
  keys: () => Object.keys(ROUTES),
  resolve: (id: string) => id,
  id: 'routes',
})

const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms))
const path = () => screen.getByTestId('path').props.children

async function open(first: string, ...then: string[]) {
  render(<ExpoRoot context={context} location={first} />)
  for (const next of then) act(() => router.push(href(next)))
  await pass(500)
}

async function pullDown(translationY: number, velocityY = 0, ms = 1000) {
  act(() =>
    fireGestureHandler<PanGesture>(getByGestureTestId('watch-fold'), [
      { state: State.BEGAN },
      { state: State.ACTIVE, translationY: 0 },
      { state: State.ACTIVE, translationY },
      { state: State.END, translationY, velocityY },
    ]),
  )
  await pass(ms)
}

beforeEach(() => {
  jest.useFakeTimers()
  miniPlayer.close()
})
afterEach(() => jest.useRealTimers())

test.each([
  [
    'continues the episode in the mini player over the page below',
    ['/work/ferry', '/watch/e1'],
    '/work/ferry',
    'e1',
  ],
  [
    'goes back without the mini player when the page below is another episode',
    ['/work/ferry', '/watch/e0', '/watch/e1'],
    '/watch/e0',
    undefined,
  ],
  ['opens the home page when there is no page below', ['/watch/e1'], '/', undefined],
])('pulling the watch page down %s', async (_, [first = '/', ...then], left, parked) => {
  await open(first, ...then)
  await pullDown(400)
  expect(path()).toBe(left)
  expect(miniPlayer.get()?.episodeId).toBe(parked)
})

test('keeps the page open after a short slow pull, or a pull on a scrolled list', async () => {
  await open('/work/ferry', '/watch/e1')
  await pullDown(100)
  fireEvent.scroll(screen.getByTestId('list'), { nativeEvent: { contentOffset: { x: 0, y: 50 } } })
  await pullDown(400)
  expect(path()).toBe('/watch/e1')
  expect(miniPlayer.get()).toBeNull()

  fireEvent.scroll(screen.getByTestId('list'), { nativeEvent: { contentOffset: { x: 0, y: 0 } } })
  await pullDown(100, 900)
  expect(path()).toBe('/work/ferry')
})

test('a page that is opened while the watch page shrinks replaces the watch page', async () => {
  await open('/work/ferry', '/watch/e1')
  await pullDown(400, 0, 100)
  act(() => router.push('/watch/e2'))
  await pass(1000)
  expect(path()).toBe('/watch/e2')
  act(() => router.back())
  expect(path()).toBe('/work/ferry')
})
