import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Channel } from '@/contract/channels'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { deleteUnsavedInput } from '@/design/forms/createFormStore'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { MyChannelProvider, useMyChannel } from '@/features/account/MyChannelProvider'
import { ChannelForm } from './ChannelForm'

/** True while the page would ask for confirmation before it closes. */
let guarded = false
jest.mock('expo-router/react-navigation', () => ({
  useNavigation: () => ({}),
  usePreventRemove: (active: boolean) => void (guarded = active),
}))
jest.mock('expo-router', () => ({
  useIsFocused: () => true,
  usePathname: () => '/account/new-channel',
}))
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)
jest.mock('@/client/api')

const CHANNEL: Channel = {
  id: 'c1',
  handle: 'rain-street',
  name: 'Rain Street',
  bio: '',
  imageUrl: null,
  bannerUrl: null,
  profileAssetId: null,
  bannerAssetId: null,
  links: [],
  role: 'OWNER',
}

/** The service's responses, by method and path. An `Error` is thrown. */
let answers: Record<string, unknown>
/** Each test uses a new viewer, because the app keeps a viewer's unsaved input in memory. */
let viewer = { id: 'mina 0' } as Viewer
const sent = () => jest.mocked(api).mock.calls.filter(([, options]) => options?.method === 'POST')

beforeEach(() => {
  viewer = { ...viewer, id: `mina ${Number(viewer.id.slice(5)) + 1}` }
  answers = {
    'GET /api/beta/creator-terms': { creatorTermsVersion: null },
    'GET /api/beta/channels': [],
    'GET /api/beta/studio/entry': { channelId: null, needsOnboarding: true },
  }
  jest.mocked(api).mockReset()
  jest.mocked(api).mockImplementation(async (path, { method = 'GET' } = {}) => {
    const answer = answers[`${method} ${path}`]
    if (answer instanceof Error) throw answer
    return answer
  })
})
afterEach(() => loadClient.clear())

const OwnChannels = () => <Text testID="own">{useMyChannel().channels.map(({ name }) => name)}</Text>

const page = (onSaved: (channel: Channel) => unknown, initial?: Channel) => (
  <VordaTestProvider viewer={viewer}>
    <MyChannelProvider>
      <OwnChannels />
      <ToastProvider>
        <ChannelForm key={viewer.id} initial={initial} onSaved={onSaved} />
      </ToastProvider>
    </MyChannelProvider>
  </VordaTestProvider>
)

const show = (onSaved: (channel: Channel) => unknown, initial?: Channel) => render(page(onSaved, initial))

const press = (id: string) => act(async () => fireEvent.press(screen.getByTestId(id)))
const write = (id: string, text: string) => fireEvent.changeText(screen.getByTestId(id), text)

async function fill() {
  await screen.findByTestId('channel-terms')
  write('field-channel-name', 'Rain Street')
  write('field-handle', 'Rain-Street')
}

test('when a step after creating the channel fails, pressing the button again creates no second channel', async () => {
  answers['POST /api/beta/channels'] = CHANNEL
  let fail = () => {}
  const onSaved = jest.fn(
    () => new Promise((_, reject) => (fail = () => reject(new ClientError('FAILED', 'No.', 503)))),
  )
  async function saveAndFail() {
    await press('channel-save')
    expect(guarded).toBe(false)
    await act(async () => fail())
  }
  show(onSaved)
  await fill()
  await press('channel-save')
  expect(sent()).toEqual([])
  expect(guarded).toBe(true)
  await press('channel-terms')
  answers['GET /api/beta/channels'] = [CHANNEL]
  await saveAndFail()
  screen.getByText('Open created channel')
  expect(screen.getByTestId('own')).toHaveTextContent('Rain Street')
  await saveAndFail()
  expect(onSaved).toHaveBeenCalledTimes(2)
  expect(sent()).toHaveLength(1)
  expect(sent()[0]?.[1]?.body).toEqual({
    name: 'Rain Street',
    handle: 'rain-street',
    bio: '',
    links: [],
    creatorTermsVersion: '2026-10-31',
  })
})

const LOST = new ClientError('REQUEST_TIMEOUT', 'Too late.', 0)

test('if the response to creating a channel was lost, the next save updates that channel', async () => {
  answers['POST /api/beta/channels'] = LOST
  answers['PATCH /api/beta/channels/c1'] = { ...CHANNEL, name: 'Rain Lane' }
  const onSaved = jest.fn()
  show(onSaved)
  await fill()
  await press('channel-terms')
  await press('channel-save')
  answers['GET /api/beta/channels'] = [CHANNEL]
  write('field-channel-name', 'Rain Lane')
  await press('channel-save')
  expect(sent()).toHaveLength(1)
  expect(onSaved).toHaveBeenCalledWith({ ...CHANNEL, name: 'Rain Lane' })
  expect(jest.mocked(api)).toHaveBeenCalledWith(
    '/api/beta/channels/c1',
    expect.objectContaining({ body: { name: 'Rain Lane', handle: 'rain-street', bio: '', links: [] } }),
  )
})

test('shows an error when another channel of the viewer already has this handle', async () => {
  answers['GET /api/beta/channels'] = [CHANNEL]
  answers['POST /api/beta/channels'] = LOST
  const onSaved = jest.fn()
  show(onSaved)
  await fill()
  await press('channel-terms')
  await press('channel-save')
  answers['POST /api/beta/channels'] = new ClientError('CHANNEL_HANDLE_TAKEN', 'Taken.', 409)
  await press('channel-save')
  await screen.findByText(/^One of your channels already has this handle/)
  expect(onSaved).not.toHaveBeenCalled()
})

test('unsaved input appears only for the viewer who typed it, and is deleted at sign-out', async () => {
  const name = () => screen.getByTestId('field-channel-name').props.value
  const writer = viewer
  show(jest.fn())
  await fill()
  viewer = { ...writer, id: 'jun' }
  screen.rerender(page(jest.fn()))
  expect(name()).toBe('')
  viewer = writer
  screen.rerender(page(jest.fn()))
  expect(name()).toBe('Rain Street')

  deleteUnsavedInput(writer.id)
  viewer = { ...writer, id: 'jun' }
  screen.rerender(page(jest.fn()))
  viewer = writer
  screen.rerender(page(jest.fn()))
  expect(name()).toBe('')
})

test('shows that a handle is taken until the handle is edited', async () => {
  answers['POST /api/beta/channels'] = new ClientError('CHANNEL_HANDLE_TAKEN', 'Taken.', 409)
  show(jest.fn())
  await fill()
  await press('channel-terms')
  await press('channel-save')
  const told = await screen.findAllByText(/handle.*(in use|taken)/i)
  expect(told).toHaveLength(1)
  write('field-handle', 'rain-lane')
  expect(screen.queryByText(/handle.*(in use|taken)/i)).toBeNull()
})

test('refuses to save a link that does not use HTTPS', async () => {
  answers['GET /api/beta/creator-terms'] = new ClientError('NETWORK_ERROR', 'Nobody answers.', 0)
  show(() => {})
  await fill()
  await press('channel-terms')
  await press('button-add-link')
  write('field-link-label', 'Blog')
  write('field-https-url', 'http://blog.example')
  await press('channel-save')
  screen.getByText('Enter a name, valid handle and HTTPS links.')
  expect(sent()).toEqual([])
})

test('shows a newer version of the channel, unless the form has unsaved input', () => {
  const name = () => screen.getByTestId('field-channel-name').props.value
  show(jest.fn(), CHANNEL)
  screen.rerender(page(jest.fn(), { ...CHANNEL, name: 'Rain Lane' }))
  expect(name()).toBe('Rain Lane')
  write('field-channel-name', 'Rain Road')
  screen.rerender(page(jest.fn(), { ...CHANNEL, name: 'Rain Alley' }))
  expect(name()).toBe('Rain Road')
})

test('saves a changed description, and the changed links without the removed one', async () => {
  answers['PATCH /api/beta/channels/c1'] = CHANNEL
  const [blog, shop] = ['Blog', 'Shop'].map(label => ({ label, url: `https://${label}.example` }))
  show(() => {}, { ...CHANNEL, links: [blog!, shop!] })
  write('field-about-your-channel', 'Shorts about neighbours.')
  await act(async () => fireEvent.press(screen.getAllByText('Remove link')[0]!))
  write('field-link-label', 'Store')
  await press('channel-save')
  const [, saved] = jest.mocked(api).mock.calls.find(([path]) => path.endsWith('/c1')) ?? []
  expect(saved?.body).toMatchObject({
    name: 'Rain Street',
    bio: 'Shorts about neighbours.',
    links: [{ ...shop, label: 'Store' }],
  })
})

test('sends an empty translated bio when only the name is translated', async () => {
  answers['PATCH /api/beta/channels/c1'] = CHANNEL
  show(() => {}, { ...CHANNEL, bio: 'Shorts about neighbours.' })
  await press('-localization-language')
  await press('-localization-language-option-ko')
  write('translations.ko.name', '비의 거리')
  await press('channel-save')
  const [, saved] = jest.mocked(api).mock.calls.find(([path]) => path.endsWith('/c1')) ?? []
  expect(saved?.body).toMatchObject({ translations: { ko: { name: '비의 거리', bio: '' } } })
  await screen.findByText('Channel saved.')
  expect(guarded).toBe(false)
})
