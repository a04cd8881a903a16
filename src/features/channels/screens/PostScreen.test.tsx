import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { api, sessionRequestScope } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Viewer } from '@/contract/viewer'
import { mockResponses, asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { ToastContext } from '@/design/toast/useToast'
import { sharedTexts } from '@/platform/share/fake'
import { recordOf } from '@/rules/recordOf'
import { PostScreen } from './PostScreen'

jest.mock('@/client/api')
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const POST = '/api/beta/channel-posts/p1'

test('a bought post is not offered for sale again when it fails to reload', async () => {
  const written = { id: 'p1', workId: 'w1', body: 'Ein Brief', title: 'Briefe', translationAvailable: true }
  const translated = { ...written, title: 'Letters', body: 'A letter', locked: true, coinPrice: 30 }
  const sent: unknown[] = []
  let price = 30
  let paid = false
  let reachable = true
  const answers: Record<string, () => unknown> = {
    [`${POST}/public`]() {
      if (!reachable) throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
      return { ...written, locked: !paid, purchased: paid, coinPrice: price }
    },
    [`${POST}/translation-reads`]: () => ({ ok: true, pending: false, queued: 0 }),
    [`${POST}/translation?lang=en&original=false`]: () => translated,
    '/api/beta/wallet': () => ({ balance: 100, frozen: false }),
    '/api/beta/post-translation-preference': () => ({ enabled: true }),
  }
  jest.mocked(api).mockImplementation(async (path, call) => {
    if (path !== `${POST}/purchase`) return answers[path]?.()
    const { expectedCoins } = recordOf(call?.body) ?? {}
    sent.push(expectedCoins)
    if (expectedCoins !== price) throw new ClientError('CHANNEL_POST_PRICE_CHANGED', 'Changed.', 409)
    paid = true
    reachable = false
    return { coins: price }
  })
  const press = async (testID: string) => {
    const button = await screen.findByTestId(testID)
    await act(async () => fireEvent.press(button))
  }

  openPage('/', { pages: { index: () => <PostScreen id="p1" /> }, viewer: { id: 'mina' } as Viewer })
  await screen.findByText('Letters')
  await press('post-unlock')
  price = 40
  await press('post-buy')
  await press('post-buy')
  expect(sent).toEqual([30, 40])

  await screen.findByTestId('post-unread')
  expect(screen.queryByTestId('post-unlock')).toBeNull()
  reachable = true
  await act(async () => fireEvent.press(screen.getByText('Try again')))
  expect(screen.queryByTestId('post-unread')).toBeNull()
  expect(screen.queryByTestId('post-unlock')).toBeNull()
})

test('shows no spoiler warning to a viewer who has started the episode, even while the series loads', async () => {
  const about = { episodeId: 'e4', episodeNumber: 4, spoiler: true, work: { slug: 'ferry', title: 'Ferry' } }
  let tell = (_work: unknown) => {}
  const work = new Promise(resolve => (tell = resolve))
  jest.mocked(api).mockImplementation(async path => {
    if (path === `${POST}/public`)
      return { id: 'p1', workId: 'w1', title: 'Why', body: 'The torch', ...about }
    return path.startsWith('/api/works/ferry') ? work : new Promise(() => {})
  })
  const warning = /haven't watched it yet/
  openPage('/', { pages: { index: () => <PostScreen id="p1" /> }, viewer: { id: 'mina' } as Viewer })
  await waitFor(() => expect(asked('/api/works/ferry')).toHaveLength(1))
  expect(screen.queryByText(warning)).toBeNull()

  const episode = { id: 'e4', number: 4, title: 'Engine Room', progressSeconds: 20 }
  await act(async () => tell({ work: { posterUrl: null }, episodes: [episode], specials: [] }))
  await screen.findByText('The torch')
  expect(screen.queryByText(warning)).toBeNull()
})

test('a viewer can close the spoiler warning of a post, and play the episode that the post is about', async () => {
  const about = { episodeId: 'e4', episodeNumber: 4, spoiler: true, work: { slug: 'ferry', title: 'Ferry' } }
  const episode = { id: 'e4', number: 4, title: 'Engine Room', progressSeconds: 0 }
  openPage('/post/p1', {
    pages: { 'post/[id]': () => <PostScreen id="p1" />, 'watch/[id]': () => null },
    answers: {
      [`${POST}/public`]: { id: 'p1', workId: 'w1', title: 'Why', body: 'The torch', ...about },
      '/api/works/ferry': { work: { posterUrl: null }, episodes: [episode], specials: [] },
    },
  })
  const warning = /haven't watched it yet/
  await screen.findByText(warning)
  fireEvent.press(screen.getByRole('button', { name: 'Close' }))
  expect(screen.queryByText(warning)).not.toBeOnTheScreen()
  for (const link of ['Watch episode 4', 'Ferry · Engine Room']) {
    fireEvent.press(await screen.findByText(link))
    expect(currentPath()).toBe('/watch/e4')
    await act(async () => router.back())
  }
})

test('a viewer can switch a translated post to its original text and back', async () => {
  const written = { id: 'p1', workId: 'w1', body: 'Ein Brief', title: 'Briefe', translationAvailable: true }
  openPage('/', {
    pages: { index: () => <PostScreen id="p1" /> },
    answers: {
      [`${POST}/public`]: written,
      [`${POST}/translation-reads`]: { ok: true, pending: false, queued: 0 },
      [`${POST}/translation?lang=en&original=false`]: { ...written, body: 'A letter', autoTranslated: true },
      [`${POST}/translation?lang=en&original=true`]: written,
    },
  })
  await screen.findByText('A letter')
  fireEvent.press(screen.getByText('Show original'))
  await screen.findByText('Ein Brief')
  fireEvent.press(screen.getByText('Show translation'))
  expect(await screen.findByText('A letter')).toBeOnTheScreen()
})

test.each([
  ['the viewer sees a toast', false, 1],
  ['an account that has signed in since sees no toast', true, 0],
])('when the translation setting fails to save, %s', async (_, isOver, times) => {
  const toast = jest.fn()
  const Post = () => (
    <ToastContext value={toast}>
      <PostScreen id="p1" />
    </ToastContext>
  )
  openPage('/', {
    pages: { index: Post },
    viewer: { id: 'mina' } as Viewer,
    answers: {
      [`${POST}/public`]: { id: 'p1', title: 'Letters', body: 'Dear', translationAvailable: true },
      '/post-translation-preference': { enabled: true },
    },
  })
  const choice = await screen.findByRole('switch', { name: 'Auto-translate' })
  mockResponses({ '/post-translation-preference': new ClientError('SESSION_CHANGED', '', 409) })
  jest.spyOn(sessionRequestScope, 'isOver').mockReturnValueOnce(isOver)
  await act(async () => fireEvent.press(choice))
  expect(toast).toHaveBeenCalledTimes(times)
})

test.each([
  ['a guest', null],
  ['a signed-in viewer', { id: 'mina' } as Viewer],
])('%s can turn the translation of all posts off and on again', async (_, viewer) => {
  let enabled = true
  jest.mocked(api).mockImplementation(async (path, { body } = {}) => {
    if (path === `${POST}/public`)
      return { id: 'p1', title: 'Letters', body: 'Dear', translationAvailable: true }
    if (body) ({ enabled } = body as { enabled: boolean })
    return path.endsWith('/post-translation-preference') ? { enabled } : new Promise(() => {})
  })
  const open = () => openPage('/', { pages: { index: () => <PostScreen id="p1" /> }, viewer })
  const findSwitch = (checked: boolean) =>
    screen.findByRole('switch', { name: 'Auto-translate', disabled: false, checked })
  open()
  let choice = await findSwitch(true)
  for (const isOn of [false, true]) {
    await act(async () => fireEvent.press(choice))
    await findSwitch(isOn)
    screen.unmount()
    // Only the stored choice remains, as after a restart of the app.
    loadClient.clear()
    open()
    choice = await findSwitch(isOn)
    expect(choice).toBeOnTheScreen()
  }
})

test('says that a deleted post could not be opened', async () => {
  const answers = { [`${POST}/public`]: new ClientError('CHANNEL_POST_NOT_FOUND', '', 404) }
  openPage('/', { pages: { index: () => <PostScreen id="p1" /> }, answers })
  expect(await screen.findByText('We couldn’t open this post')).toBeOnTheScreen()
  expect(screen.queryByText('Try again')).not.toBeOnTheScreen()
})

test('a guest who wants to buy a post is sent to sign-in, and returns to the post afterwards', async () => {
  const post = { id: 'p1', workId: 'w1', title: 'Letters', body: 'Dear', locked: true, coinPrice: 30 }
  const pages = { 'post/[id]': () => <PostScreen id="p1" />, 'sign-in': () => null }
  openPage('/post/p1', { pages, answers: { [`${POST}/public`]: post } })
  fireEvent.press(await screen.findByTestId('post-unlock'))
  expect(currentPath()).toBe('/sign-in?returnTo=%2Fpost%2Fp1')
})

test('opens the coin shop from a post when the viewer has too few coins', async () => {
  const post = { id: 'p1', workId: 'w1', title: 'Letters', body: 'Dear', locked: true, coinPrice: 30 }
  openPage('/post/p1', {
    pages: { 'post/[id]': () => <PostScreen id="p1" />, coins: () => null },
    viewer: { id: 'mina' } as Viewer,
    answers: { [`${POST}/public`]: post, '/wallet': { balance: 10, frozen: false } },
  })
  expect(await screen.findByText('My coins: 10')).toBeOnTheScreen()
  fireEvent.press(screen.getByTestId('post-unlock'))
  fireEvent.press(await screen.findByText('Top up coins'))
  await waitFor(() => expect(currentPath()).toBe('/coins'))
})

test('opens the age check from a post for adults, and shows the post afterwards', async () => {
  const pages = { 'post/[id]': () => <PostScreen id="p1" />, 'verify-age': () => null }
  const post = { id: 'p1', workId: 'w1', title: 'Letters', body: '', ageLocked: true }
  openPage('/post/p1', { pages, answers: { [`${POST}/public`]: post } })
  fireEvent.press(await screen.findByText('Verify age'))
  expect(currentPath()).toBe('/verify-age?next=%2Fpost%2Fp1')

  mockResponses({ [`${POST}/public`]: { ...post, body: 'Dear', ageLocked: false } })
  act(() => router.back())
  await screen.findByText('Dear')
  expect(screen.queryByText('Verify age')).toBeNull()
})

test('a viewer can share and report a post, comment on it and follow its channel', async () => {
  const channel = { id: 'c1', handle: 'moonwell', name: 'Moonwell' }
  openPage('/post/p1', {
    pages: { 'post/[id]': () => <PostScreen id="p1" />, '[...page]': () => null },
    viewer: { id: 'mina', name: 'Mina', emailVerified: true } as Viewer,
    answers: {
      [`${POST}/public`]: { id: 'p1', workId: 'w1', title: 'Letters', body: 'Dear', channel },
      '/api/creators/moonwell': { ...channel, slug: 'moonwell', followed: false, works: [] },
      '/follows/c1': { followed: true },
      [`${POST}/comments`]: { items: [], total: 3, nextOffset: null },
    },
  })
  fireEvent.press(await screen.findByRole('button', { name: 'Follow' }))
  await waitFor(() => expect(asked('/follows/c1')).toHaveLength(1))
  await screen.findByTestId('comment-field')
  expect(screen.queryByRole('switch', { name: 'Auto-translate' })).not.toBeOnTheScreen()
  fireEvent.press(screen.getByRole('button', { name: 'Share · Letters' }))
  expect(sharedTexts).toEqual([expect.stringMatching(/\/posts\/p1$/)])
  fireEvent.press(screen.getByRole('link', { name: 'Moonwell' }))
  expect(currentPath()).toBe('/creator/moonwell')
  await act(async () => router.back())
  fireEvent.press(screen.getByRole('link', { name: 'Report' }))
  expect(currentPath()).toBe('/support')
})
