import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { Text } from 'react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { errorMessage } from '@/copy/errorMessage'
import type { PublicChannelCard } from '@/contract/catalog'
import type { Viewer } from '@/contract/viewer'
import { asked, currentPath, openPage } from '@/design/fixtures/openPage'
import { ChannelDirectoryScreen } from './ChannelDirectoryScreen'

jest.mock('@/client/api')

const channel = (name: string, followed = false): PublicChannelCard => ({
  id: `id-${name}`,
  slug: name,
  name,
  bio: '',
  imageUrl: null,
  followed,
  bannerUrl: null,
  followerCount: 1,
  workCount: 0,
  episodeCount: 0,
})

const offline = new ClientError('NETWORK_ERROR', '', 0)
let isOffline = false
afterEach(() => void (isOffline = false))

/** Returns 57 channels for "mi", one for "min", none for anything else. */
function answer(path: string) {
  if (isOffline) throw offline
  if (path.startsWith('/api/me/follows')) return { followed: true }
  const query = new URL(path, 'http://service').searchParams
  const offset = Number(query.get('offset'))
  if (query.get('q') === 'min') return { items: [channel('Minari')], total: 1, nextOffset: null }
  if (query.get('q') !== 'mi') return { items: [], total: 0, nextOffset: null }
  const items = Array.from({ length: Math.min(20, 57 - offset) }, (_, place) =>
    channel(`Mi ${offset + place}`, offset + place === 7),
  )
  return { items, total: 57, nextOffset: offset + 20 < 57 ? offset + 20 : null }
}

function openDirectory() {
  jest.mocked(api).mockImplementation(async path => answer(path))
  openPage('/channels?sort=NEWEST&q=mi', {
    pages: { index: () => <Text>Home</Text>, channels: ChannelDirectoryScreen, 'creator/[slug]': () => null },
    viewer: { id: 'mina' } as Viewer,
  })
}

test('channels that could not be loaded can be loaded again, and a failed unfollowing shows an error', async () => {
  isOffline = true
  openDirectory()
  const tryAgain = await screen.findByText('Try again')
  isOffline = false
  fireEvent.press(tryAgain)
  await screen.findByText('“mi” · Showing 20 of 57 channels')
  expect(screen.getAllByRole('button', { name: 'Following' })).toHaveLength(1)
  isOffline = true
  fireEvent.press(screen.getByRole('button', { name: 'Following' }))
  await screen.findByText(errorMessage(offline, 'en'))
  fireEvent.press(screen.getByText('More channels'))
  const retry = await screen.findByText('Retry channels')
  isOffline = false
  fireEvent.press(retry)
  expect(await screen.findByText('“mi” · Showing 40 of 57 channels')).toBeOnTheScreen()
})

test('the channel directory updates the results while the viewer types, and sorts them', async () => {
  openDirectory()
  await screen.findByText('“mi” · Showing 20 of 57 channels')
  const field = screen.getByLabelText('Channel name or @handle')
  fireEvent.changeText(field, 'min')
  expect(screen.getByText('Mi 0')).toBeOnTheScreen()
  await screen.findByText('“min” · Showing 1 of 1 channels')
  expect(screen.queryByText('Mi 0')).toBeNull()
  fireEvent.press(screen.getByRole('button', { name: 'Follow' }))
  await waitFor(() => expect(asked('/api/me/follows/id-Minari')).toHaveLength(1))
  fireEvent.press(screen.getByRole('link', { name: 'Minari · 1 follower' }))
  expect(currentPath()).toBe('/creator/Minari')
  act(() => router.back())

  fireEvent.press(screen.getByLabelText('Clear search'))
  await screen.findByText('No channels found')
  expect(jest.mocked(api).mock.lastCall?.[0]).toMatch(/sort=NEWEST&offset=0&q=$/)

  fireEvent.press(screen.getByRole('radio', { name: 'Most followers' }))
  await waitFor(() => expect(jest.mocked(api).mock.lastCall?.[0]).toMatch(/sort=FOLLOWERS&/))

  fireEvent.press(screen.getByText('Back'))
  await screen.findByText('Home')
})
