import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Channel } from '@/contract/channels'
import type { Viewer } from '@/contract/viewer'
import { InVorda } from '@/design/fixtures/InVorda'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { ChannelForm } from './ChannelForm'

/** Whether the page asks before it is left. */
let guarded = false
jest.mock('expo-router/react-navigation', () => ({
  useNavigation: () => ({}),
  usePreventRemove: (active: boolean) => void (guarded = active),
}))
jest.mock('expo-router', () => ({ useIsFocused: () => true, usePathname: () => '/account/new-channel' }))
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)
jest.mock('@/client/api', () => ({ api: jest.fn(), requestScope: { capture: () => 0, accepts: () => true } }))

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

/** What the service answers by method and path. A refusal is thrown. */
let answers: Record<string, unknown>
const sent = () => jest.mocked(api).mock.calls.filter(([, options]) => options?.method === 'POST')

beforeEach(() => {
  answers = { 'GET /api/beta/creator-terms': { creatorTermsVersion: null } }
  jest.mocked(api).mockReset()
  jest.mocked(api).mockImplementation(async (path, { method = 'GET' } = {}) => {
    const answer = answers[`${method} ${path}`]
    if (answer instanceof Error) throw answer
    return answer
  })
})
afterEach(() => loadClient.clear())

const show = (onSaved: (channel: Channel) => unknown, initial?: Channel) =>
  render(
    <InVorda viewer={{ id: 'mina' } as Viewer}>
      <ToastProvider>
        <ChannelForm initial={initial} onSaved={onSaved} />
      </ToastProvider>
    </InVorda>,
  )

const press = (id: string) => act(async () => fireEvent.press(screen.getByTestId(id)))
const write = (id: string, text: string) => fireEvent.changeText(screen.getByTestId(id), text)

async function fill() {
  await screen.findByTestId('channel-terms')
  write('field-channel-name', 'Rain Street')
  write('field-handle', 'Rain-Street')
}

test('a channel is made once, whatever becomes of the steps after it', async () => {
  answers['POST /api/beta/channels'] = CHANNEL
  const onSaved = jest.fn(async () => {
    expect(guarded).toBe(false)
    throw new ClientError('NETWORK_ERROR', 'Nobody answers.', 0)
  })
  show(onSaved)
  await fill()
  await press('channel-save')
  expect(sent()).toEqual([])
  expect(guarded).toBe(true)
  await press('channel-terms')
  await press('channel-save')
  screen.getByText('Open created channel')
  await press('channel-save')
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

test('a channel whose making was not answered is looked for before another is made', async () => {
  answers['POST /api/beta/channels'] = new ClientError('REQUEST_TIMEOUT', 'Too late.', 0)
  answers['GET /api/beta/channels'] = [CHANNEL]
  const onSaved = jest.fn()
  show(onSaved)
  await fill()
  await press('channel-terms')
  await press('channel-save')
  await press('channel-save')
  expect(sent()).toHaveLength(1)
  expect(onSaved).toHaveBeenCalledWith(CHANNEL)
})

test('a handle that another channel has is told at its field, until it is changed', async () => {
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

test('a failed look at the terms still offers the consent, and links are https', async () => {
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

test('the first text in another language makes its whole record', async () => {
  answers['PATCH /api/beta/channels/c1'] = CHANNEL
  show(() => {}, { ...CHANNEL, bio: 'Shorts about neighbours.' })
  await press('-localization-language')
  await press('-localization-language-option-ko')
  write('translations.ko.name', '비의 거리')
  await press('channel-save')
  expect(jest.mocked(api).mock.lastCall?.[1]?.body).toMatchObject({
    translations: { ko: { name: '비의 거리', bio: '' } },
  })
  await screen.findByText('Channel saved.')
  expect(guarded).toBe(false)
})
