import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import { retryQueue } from '@/client/retryQueue'
import type { CreatorDetail } from '@/contract/catalog'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { MyChannelProvider } from '@/features/account/MyChannelProvider'
import { ChannelHead } from './ChannelHead'

jest.mock('expo-router', () => ({
  usePathname: () => '/creator/lantern',
  useNavigation: () => ({ isFocused: () => true }),
  useIsFocused: () => true,
}))
jest.mock('@/client/api')
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const CHANNEL: CreatorDetail = {
  id: 'c',
  slug: 'lantern',
  name: 'Lantern Row',
  bio: '',
  imageUrl: null,
  youtubeUrl: null,
  followed: false,
  works: [],
  bannerUrl: null,
  links: [],
  followerCount: 1200,
  episodeCount: 37,
  workCount: 3,
  canEdit: false,
}

/**
 * Mocks the service for a viewer with this role in the channel. With `lost`, the service saves the
 * notification level, but its response is lost.
 */
function serve(role: 'OWNER' | 'EDITOR' | null, lost = false) {
  let level = 'ALL'
  jest.mocked(api).mockImplementation(async (path, options) => {
    if (path === '/api/beta/channels') return role ? [{ id: 'c', role }] : []
    if (path === '/api/beta/studio/entry') return { channelId: null, needsOnboarding: true }
    if (!path.endsWith('/notifications')) return options?.body
    if (options?.body) ({ level } = options.body as { level: string })
    if (options?.body && lost) throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
    return { level }
  })
}

const open = (role: 'OWNER' | 'EDITOR' | null, change: Partial<CreatorDetail> = {}) => {
  serve(role)
  render(
    <VordaTestProvider viewer={{ id: 'v' } as Viewer}>
      <MyChannelProvider>
        <ChannelHead channel={{ ...CHANNEL, ...change }} onSaved={() => {}} />
      </MyChannelProvider>
    </VordaTestProvider>,
  )
}
const press = (id: string) => act(async () => fireEvent.press(screen.getByTestId(id)))

afterEach(() => loadClient.clear())

test('a follower can turn off notifications, which stay off when the page is reopened', async () => {
  open(null)
  screen.getByText('1,200 followers')
  expect(screen.queryByTestId('channel-notification-bell')).toBeNull()
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Follow' })))
  screen.getByText('1,201 followers')

  await press('channel-notification-bell')
  await screen.findByTestId('channel-notification-level-row')
  expect(screen.getByTestId('channel-notification-level-NEW_EPISODES')).toBeChecked()
  await press('channel-notification-level-OFF')

  screen.unmount()
  open(null, { followed: true })
  await press('channel-notification-bell')
  expect(screen.getByTestId('channel-notification-level-OFF')).toBeChecked()
})

test('when the response to turning off notifications is lost, shows an error first and the saved setting later', async () => {
  open(null, { followed: true })
  serve(null, true)
  await press('channel-notification-bell')
  await screen.findByTestId('channel-notification-level-row')
  await press('channel-notification-level-OFF')
  screen.getByTestId('channel-notification-error')
  expect(screen.getByTestId('channel-notification-level-NEW_EPISODES')).toBeChecked()
  act(() => retryQueue.resume())
  await waitFor(() => expect(screen.getByTestId('channel-notification-level-OFF')).toBeChecked())
})

test.each([
  ['OWNER', 1],
  ['EDITOR', 0],
] as const)("a channel's %s sees no follow button, and this many edit buttons: %i", async (role, edits) => {
  open(role, { followed: true })
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Following' })).not.toBeOnTheScreen())
  expect(screen.queryByTestId('channel-notification-bell')).toBeNull()
  expect(screen.queryAllByRole('button', { name: 'Edit profile' })).toHaveLength(edits)
})
