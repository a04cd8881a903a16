import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { ExpoRoot, router, Stack, usePathname } from 'expo-router'
import type { ComponentType } from 'react'
import { Text } from 'react-native'
import { State, type PanGesture } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'
import type { VordaState } from '@/client/context/vordaContext'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { replacingUp } from '@/rules/shell/replacingUp'
import { ConsumerLayout } from '@/shell/ConsumerLayout'
import { accountMenuOrigin } from './accountMenuOrigin'
import { ConsumerHeader } from './ConsumerHeader'
import { DetailConsumerNavigation } from './DetailConsumerNavigation'

const Tab = () => <ConsumerHeader />
const Page = () => (
  <>
    <ConsumerHeader back />
    <DetailConsumerNavigation />
  </>
)

const ROUTES: Record<string, ComponentType> = {
  './(consumer)/_layout.tsx': ConsumerLayout,
  './(consumer)/index.tsx': Tab,
  './(consumer)/clips.tsx': Tab,
  './(consumer)/library.tsx': Tab,
  './work/[slug].tsx': Page,
  './creator/[slug].tsx': Page,
  './my.tsx': Tab,
  './coins.tsx': Page,
  './sign-in.tsx': Page,
  './sign-up.tsx': Page,
  './notifications.tsx': Page,
  './notification-inbox.tsx': Page,
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const Path = () => <Text testID="path">{usePathname()}</Text>
const path = () => screen.getByTestId('path', { includeHiddenElements: true }).props.children

async function open(location: string, state: Partial<VordaState> = {}) {
  const Layout = () => (
    <VordaTestProvider {...state}>
      <Stack screenOptions={{ headerShown: false }} />
      <Path />
    </VordaTestProvider>
  )
  const routes: typeof ROUTES = { ...ROUTES, './_layout.tsx': Layout }
  const context = Object.assign((id: string) => ({ default: routes[id] }), {
    keys: () => Object.keys(routes),
    resolve: (id: string) => id,
    id: 'routes',
  })
  render(<ExpoRoot context={context} location={location} />)
  await act(async () => {})
}
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * Waits until a pressed tab has opened its page. This takes one frame, and a little longer after a drag over
 * the bar.
 */
const settled = () => pass(50)
const push = (...pages: ('/work/abc' | '/creator/kim' | '/coins?back=/library')[]) =>
  act(async () => pages.forEach(page => router.push(page)))
async function press(testID: string) {
  fireEvent.press(screen.getByTestId(testID))
  await settled()
}

const viewer: Viewer = {
  id: 'viewer',
  name: 'Mina',
  email: 'mina@example.com',
  emailVerified: true,
  role: 'USER',
  locale: 'en',
  uiLocale: 'en',
  image: null,
  creatorId: null,
}

test("the header's back button returns to the page below, and opens the parent page if there is none", async () => {
  await open('/library')
  await push('/work/abc', '/creator/kim')
  await press('header-back')
  expect(path()).toBe('/work/abc')
  await press('header-back')
  expect(path()).toBe('/library')
  screen.unmount()

  await open('/')
  await push('/coins?back=/library')
  await press('header-back')
  expect(path()).toBe('/library')
  expect(router.canDismiss()).toBe(false)
  screen.unmount()

  await open('/coins')
  await press('header-back')
  expect(path()).toBe('/my')
  expect(replacingUp()).toBe(true)
  expect(router.canGoBack()).toBe(false)
})

test('the account button opens the account menu, and closes it when it is pressed again', async () => {
  await open('/library')
  await push('/work/abc')
  await press('header-menu')
  expect(path()).toBe('/my')
  expect(accountMenuOrigin()).toBe('/work/abc')
  expect(screen.getByRole('button', { name: 'Close account menu', expanded: true })).toBeOnTheScreen()
  await press('header-menu')
  expect(path()).toBe('/work/abc')
  await press('header-back')
  expect(path()).toBe('/library')
})

test('the tab bar of a page over the tabs opens the pressed tab, not the one that was open before', async () => {
  await open('/library')
  await push('/work/abc')
  await press('tab-index')
  expect(path()).toBe('/')
  expect(screen.getByRole('tab', { name: 'Home', selected: true })).toBeOnTheScreen()
  await push('/work/abc')
  await press('tab-library')
  expect(path()).toBe('/library')
  await push('/work/abc')
  await press('tab-clips')
  expect(path()).toBe('/clips')
})

test('the VORDA wordmark opens the home page from another tab', async () => {
  await open('/library')
  fireEvent.press(screen.getByRole('link', { name: 'VORDA home' }))
  await settled()
  expect(path()).toBe('/')
})

test('the tab bar hides on the shorts page after a delay in which another tab can be tapped', async () => {
  await open('/')
  await press('tab-clips')
  expect(path()).toBe('/clips')
  await press('tab-library')
  expect(path()).toBe('/library')
  await press('tab-clips')
  await pass(400)
  expect(screen.queryByRole('tab')).not.toBeOnTheScreen()
})

test.each([
  { drag: 'inside the bar', y: 20, opened: '/library' },
  { drag: 'a little above it', y: -20, opened: '/library' },
  { drag: 'far above it', y: -30, opened: '/' },
])('a drag over the tab bar that ends $drag opens $opened', async ({ y, opened }) => {
  await open('/')
  const layout = { x: 0, y: 0, width: 300, height: 44 }
  fireEvent(screen.getByRole('tab', { name: 'Home' }), 'layout', { nativeEvent: { layout } })
  await settled()
  fireGestureHandler<PanGesture>(getByGestureTestId('tab-drag'), [
    { state: State.BEGAN, x: 40, y: 20 },
    { state: State.ACTIVE, x: 60, y: 20 },
    { x: 280, y },
    { state: State.END, x: 280, y },
  ])
  await settled()
  expect(path()).toBe(opened)
})

const ACTIONS = ['header-search', 'header-coins', 'header-notifications']

test.each<[string, string, Partial<VordaState>, string[]]>([
  ['a guest', '/coins', {}, [...ACTIONS, 'header-menu']],
  ['a guest who signs up', '/sign-up', {}, []],
  ['a guest who signs in', '/sign-in', {}, []],
  [
    'a viewer whose session is still loading',
    '/coins',
    { ready: false },
    [...ACTIONS, 'header-account', 'header-account-pending'],
  ],
  ['a viewer', '/coins', { viewer }, [...ACTIONS, 'header-account']],
  ['a signed-in viewer who signs up again', '/sign-up', { viewer }, ['header-account']],
])('the header shows the right buttons to %s on %s', async (_, page, state, controls) => {
  await open(page, state)
  const shown = screen.getAllByTestId(/^header-/).map(({ props }) => String(props.testID))
  expect([...new Set(shown)]).toEqual(['header-back', ...controls])
})

test.each([
  ["a viewer's inbox", viewer, '/notification-inbox'],
  ["a guest's notification settings", null, '/notifications'],
])('the bell in the header opens %s', async (_, person, target) => {
  await open('/', { viewer: person })
  await press('header-notifications')
  expect(path()).toBe(target)
})
