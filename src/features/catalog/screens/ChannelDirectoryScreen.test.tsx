import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import { api } from '@/client/api'
import type { PublicChannelCard } from '@/contract/catalog'
import type { Viewer } from '@/contract/viewer'
import { asked, openPage } from '@/design/fixtures/openPage'
import { ChannelDirectoryScreen } from './ChannelDirectoryScreen'

jest.mock('@/client/api')

const channel = (name: string): PublicChannelCard => ({
  id: `id-${name}`,
  slug: name,
  name,
  bio: '',
  imageUrl: null,
  followed: false,
  bannerUrl: null,
  followerCount: 1,
  workCount: 0,
  episodeCount: 0,
})

/** Returns 57 channels for "mi", one for "min", none for anything else. */
function answer(path: string) {
  if (path.startsWith('/api/me/follows')) return { followed: true }
  const query = new URL(path, 'http://service').searchParams
  const offset = Number(query.get('offset'))
  if (query.get('q') === 'min') return { items: [channel('Minari')], total: 1, nextOffset: null }
  if (query.get('q') !== 'mi') return { items: [], total: 0, nextOffset: null }
  const items = Array.from({ length: Math.min(20, 57 - offset) }, (_, place) =>
    channel(`Mi ${offset + place}`),
  )
  return { items, total: 57, nextOffset: offset + 20 < 57 ? offset + 20 : null }
}

test('the channel directory loads more channels, and updates the results while the viewer types', async () => {
  jest.mocked(api).mockImplementation(async path => answer(path))
  openPage('/channels?sort=NEWEST&q=mi', {
    pages: { index: () => <Text>Home</Text>, channels: ChannelDirectoryScreen },
    viewer: { id: 'mina' } as Viewer,
  })
  await screen.findByText('“mi” · Showing 20 of 57 channels')
  fireEvent.press(screen.getByText('More channels'))
  await screen.findByText('“mi” · Showing 40 of 57 channels')

  const field = screen.getByLabelText('Channel name or @handle')
  fireEvent.changeText(field, 'min')
  expect(screen.getByText('Mi 0')).toBeOnTheScreen()
  await screen.findByText('“min” · Showing 1 of 1 channels')
  expect(screen.queryByText('Mi 0')).toBeNull()
  fireEvent.press(screen.getByRole('button', { name: 'Follow' }))
  await waitFor(() => expect(asked('/api/me/follows/id-Minari')).toHaveLength(1))

  fireEvent.press(screen.getByLabelText('Clear search'))
  await screen.findByText('No channels found')
  expect(jest.mocked(api).mock.lastCall?.[0]).toMatch(/sort=NEWEST&offset=0&q=$/)

  fireEvent.press(screen.getByRole('radio', { name: 'Most followers' }))
  await waitFor(() => expect(jest.mocked(api).mock.lastCall?.[0]).toMatch(/sort=FOLLOWERS&/))

  fireEvent.press(screen.getByText('Back'))
  await screen.findByText('Home')
})
