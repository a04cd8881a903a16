import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router, Stack } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { retryQueue } from '@/client/retryQueue'
import type { Channel } from '@/contract/channels'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { openPage } from '@/design/fixtures/openPage'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { NewChannelScreen } from '@/features/creator/screens/NewChannelScreen'
import { OwnChannelsScreen } from '@/features/creator/screens/OwnChannelsScreen'
import { openedUrls } from '@/platform/links/fake'
import { setFileContent, setNextPickedFile } from '@/platform/picker/fake'
import { MyChannelProvider } from '../MyChannelProvider'
import { MyChannelScreen } from './MyChannelScreen'

jest.mock('@/client/api')

const mina = { id: 'mina', name: 'Mina', profileImageUrl: 'mina.jpg' } as Viewer
const channel = (id: string, name: string): Channel => ({
  id,
  name,
  handle: `at-${id}`,
  bio: `About ${name}`,
  imageUrl: `${id}.jpg`,
  bannerUrl: null,
  profileAssetId: `${id}-face`,
  bannerAssetId: `${id}-banner`,
  links: [{ label: 'Site', url: `https://${id}.test` }],
  role: 'OWNER',
})

const NEW_FACE = { id: 'new-face', sourceAssetId: 'sent', status: 'READY', previewUrl: 'new.jpg' }

/**
 * The service resets these fields if a request to change a channel leaves them out. The mock does the same.
 */
const LEFT_OUT = { bio: '', links: [] }

/** Mocks a service with the viewer and two of their channels. `at` is the id of the current channel. */
function openService() {
  const held = {
    mina: { ...mina },
    channels: [channel('a', 'Moonwell'), channel('b', 'Lantern Row')],
    at: 'a',
  }
  jest.mocked(api).mockImplementation(async (path, { method = 'GET', body } = {}) => {
    const one = held.channels.find(({ id }) => path.startsWith(`/api/beta/channels/${id}`))
    if (method !== 'GET') {
      if (path.endsWith('/assets')) return { id: 'sent' }
      if (path.endsWith('/channels')) {
        const { handle, name } = body as Channel
        held.channels.push(channel(handle, name))
        return held.channels.at(-1)
      }
      if (path.endsWith('/selection')) held.at = (body as { channelId: string }).channelId
      else Object.assign(one ?? held.mina, one && method === 'PATCH' && LEFT_OUT, body)
      if (path.endsWith('/artwork')) Object.assign(one ?? {}, { imageUrl: 'new.jpg' })
    }
    if (path.endsWith('b/assets')) return [NEW_FACE]
    if (one) return { ...one }
    if (path.endsWith('/channels')) return held.channels.map(each => ({ ...each }))
    if (path.endsWith('/creator-terms')) return { creatorTermsVersion: null }
    if (path.includes('/studio/')) return { channelId: held.at, needsOnboarding: false }
    throw new ClientError('NOT_FOUND', '', 404)
  })
  return held
}

const Layout = () => (
  <VordaTestProvider viewer={mina}>
    <ToastProvider>
      <MyChannelProvider>
        <Stack screenOptions={{ headerShown: false }} />
      </MyChannelProvider>
    </ToastProvider>
  </VordaTestProvider>
)

test('after switching to another channel, edits only the name and picture of that channel', async () => {
  const held = openService()
  const [moonwell, lanternRow] = held.channels.map(each => ({ ...each }))
  openPage('/account/channels', { pages: { _layout: Layout, 'account/channels': MyChannelScreen } })
  const title = (name: string) => screen.findByRole('header', { name })
  await title('Moonwell')
  fireEvent.press(screen.getByRole('button', { name: 'Lantern Row' }))
  await title('Lantern Row')

  fireEvent.press(screen.getByTestId('my-channel-profile-edit'))
  setFileContent('file:new', 'a picture')
  setNextPickedFile({ uri: 'file:new', name: 'new.jpg', type: 'image/jpeg', size: 9 })
  fireEvent.press(screen.getByTestId('profile-photo'))
  fireEvent.changeText(screen.getByDisplayValue('Lantern Row'), 'Lantern Street')
  await screen.findByRole('button', { name: 'Change profile picture', disabled: false })
  fireEvent.press(screen.getByTestId('profile-save'))
  await title('Lantern Street')
  await waitFor(() => expect(screen.queryByTestId('profile-sheet')).not.toBeOnTheScreen())
  const renamed = { ...lanternRow, name: 'Lantern Street', profileAssetId: 'new-face', imageUrl: 'new.jpg' }
  expect(held).toEqual({ mina, channels: [moonwell, renamed], at: 'b' })
})

test('switches to a newly created channel, and opens the creator center of the chosen channel', async () => {
  const held = openService()
  openPage('/account/new-channel', {
    pages: {
      _layout: Layout,
      'account/channels': MyChannelScreen,
      'account/new-channel': () => <NewChannelScreen additional />,
      'account/switch-channel': OwnChannelsScreen,
    },
  })
  fireEvent.changeText(await screen.findByTestId('field-channel-name'), 'Rain Street')
  fireEvent.changeText(screen.getByTestId('field-handle'), 'rain')
  fireEvent.press(await screen.findByTestId('channel-terms'))
  fireEvent.press(screen.getByTestId('channel-save'))
  await screen.findByRole('header', { name: 'Rain Street' })
  expect(held.at).toBe('rain')

  fireEvent.press(screen.getByTestId('my-channel-manage'))
  await waitFor(() => expect(openedUrls.at(-1)).toMatch(/\/creator-center\/rain$/))
  act(() => router.push('/account/switch-channel'))
  fireEvent.press(await screen.findByTestId('channel-a'))
  await waitFor(() => expect(openedUrls.at(-1)).toMatch(/\/creator-center\/a$/))
  expect(held.at).toBe('a')
})

test.each([
  ['took effect but its response was lost', 'b', 'Lantern Row'],
  ['never reached the service', 'a', 'Moonwell'],
])(
  'after a reconnect, shows the channel that is selected in the service when the request to switch %s',
  async (_, at, name) => {
    const held = openService()
    openPage('/account/channels', { pages: { _layout: Layout, 'account/channels': MyChannelScreen } })
    await screen.findByRole('header', { name: 'Moonwell' })
    const service = jest.mocked(api).getMockImplementation()
    jest.mocked(api).mockImplementation(async path => {
      if (path.endsWith('/selection')) held.at = at
      throw new ClientError('NETWORK_ERROR', '', 0)
    })
    fireEvent.press(screen.getByRole('button', { name: 'Lantern Row' }))
    await screen.findByRole('alert')
    expect(screen.getByRole('header', { name: 'Moonwell' })).toBeOnTheScreen()

    jest.mocked(api).mockImplementation(service)
    act(() => retryQueue.resume())
    await screen.findByRole('header', { name })
  },
)
