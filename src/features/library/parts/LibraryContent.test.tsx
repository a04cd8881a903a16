import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import { REQUESTS_TIMEOUT_MS } from '@/client/load/useRequestsSettled'
import type { LibraryItem } from '@/contract/library'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { LibraryContent } from './LibraryContent'

jest.mock('expo-router', () => ({ router: { push: jest.fn(), navigate: jest.fn() } }))
jest.mock('@/client/api')

const channel = (number: number): LibraryItem => ({
  id: `c${number}`,
  kind: 'following',
  channel: {
    id: `c${number}`,
    slug: `c${number}`,
    name: `Channel ${number}`,
    bio: '',
    imageUrl: null,
    followed: true,
    bannerUrl: null,
    followerCount: 1,
    workCount: 1,
    episodeCount: 1,
  },
})
const channels = (from: number, count: number) => Array.from({ length: count }, (_, i) => channel(from + i))

const EMPTY = { items: [], total: 0, nextOffset: null }

/** Mocks the service. The keys of `answers` are parts of paths; all other requests return an empty list. */
function serve(answers: Record<string, object | ClientError>) {
  jest.mocked(api).mockImplementation(async path => {
    const known = Object.entries(answers).find(([part]) => path.includes(part))
    if (known?.[1] instanceof ClientError) throw known[1]
    return known?.[1] ?? EMPTY
  })
}

/** Renders the library with an empty cache, as after a start of the app. */
function open(workPosts = true) {
  loadClient.clear()
  render(
    <VordaTestProvider viewer={{ id: 'v' } as Viewer} config={{ workPosts } as PublicConfig}>
      <LibraryContent />
    </VordaTestProvider>,
  )
}

afterEach(() => {
  jest.useRealTimers()
  loadClient.clear()
})

test('loads more channels page by page, and shows their number once all are loaded', async () => {
  serve({
    'following&locale=en&offset=0': { items: channels(1, 20), total: 25, nextOffset: 20 },
    'following&locale=en&offset=20': { items: channels(20, 6), total: 25, nextOffset: null },
  })
  open()
  expect(await screen.findAllByRole('link', { name: /^Channel/ })).toHaveLength(20)
  expect(screen.queryByText('25')).toBeNull()
  fireEvent.press(screen.getByText('More followed channels'))
  await screen.findByText('25')
  expect(screen.getAllByRole('link', { name: /^Channel/ })).toHaveLength(25)
})

test('shows the other lists after a short wait when one list is slow', async () => {
  jest.useFakeTimers()
  serve({ following: { ...EMPTY, items: channels(1, 1) }, 'section=saved': new Promise(() => {}) })
  open()
  await act(() => jest.advanceTimersByTimeAsync(REQUESTS_TIMEOUT_MS))
  expect(screen.getByText('Channel 1')).toBeOnTheScreen()
})

test('hides the whole list when its next page is refused, and loads it from the first page on retry', async () => {
  serve({
    'following&locale=en&offset=0': { items: channels(1, 20), total: 25, nextOffset: 20 },
    'following&locale=en&offset=20': new ClientError('NOT_FOUND', 'Gone', 404),
  })
  open()
  fireEvent.press(await screen.findByText('More followed channels'))
  await screen.findByTestId('load-error')
  expect(screen.queryByText('Channel 1')).toBeNull()
  fireEvent.press(screen.getByText('Try again'))
  await waitFor(() => expect(loadClient.isFetching()).toBe(0))
  expect(await screen.findByText('More followed channels')).toBeOnTheScreen()
  expect(screen.getByText('Channel 1')).toBeOnTheScreen()
})

test('replaces all sections with one invitation only when every list is known to be empty', async () => {
  serve({})
  open()
  await screen.findByText('Your collection is empty for now')
  expect(screen.queryByText('Followed channels')).toBeNull()
  fireEvent.press(screen.getByText('Explore stories'))
  expect(router.navigate).toHaveBeenLastCalledWith('/(consumer)')
  fireEvent.press(screen.getByText('Explore channels'))
  expect(router.push).toHaveBeenLastCalledWith('/channels')

  screen.unmount()
  serve({ 'purchased-posts': new ClientError('NETWORK_ERROR', 'Offline', 0) })
  open()
  await screen.findByTestId('load-error')
  screen.getByText('No followed channels yet.')
  fireEvent.press(screen.getByText('Explore channels'))
  expect(router.navigate).toHaveBeenLastCalledWith('/channels')
  expect(screen.queryByText('Your collection is empty for now')).toBeNull()

  screen.unmount()
  open(false)
  await screen.findByText('Your collection is empty for now')
})
