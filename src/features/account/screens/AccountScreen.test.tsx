import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import type { Channel } from '@/contract/channels'
import type { Viewer } from '@/contract/viewer'
import { asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { DeletionPendingNotice } from '../DeletionPendingNotice'
import { MyChannelProvider } from '../MyChannelProvider'
import { AccountScreen } from './AccountScreen'

jest.mock('@/client/api')

const mina = { id: 'mina', name: 'Mina', email: 'mina@vorda.example' } as Viewer
const channel = { imageUrl: null, role: 'OWNER' } as Channel
const channels = [
  { ...channel, id: 'a', name: 'Moonwell' },
  { ...channel, id: 'b', name: 'Lantern Row' },
  { ...channel, id: 'c', name: 'After Bell', role: 'EDITOR' },
]

const Settings = () => (
  <MyChannelProvider>
    <AccountScreen />
  </MyChannelProvider>
)

test.each([
  ['the profile of the current channel if the viewer owns it', 'b', 'Lantern Row'],
  ["the viewer's own profile if somebody else owns the current channel", 'c', 'Mina'],
])('the settings show and edit %s', async (_, channelId, name) => {
  const answers = { '/api/beta/channels': channels, '/studio/entry': { channelId } }
  openPage('/account', { pages: { account: Settings }, viewer: mina, answers })
  await screen.findByText(name)
  fireEvent.press(screen.getByTestId('account-profile-edit'))
  expect(await screen.findByDisplayValue(name)).toBeOnTheScreen()
})

test.each([
  ['the details when the age is verified', true, '/account/verification'],
  ['the verification when the age is not verified', false, '/verify-age?intent=settings&next=%2Faccount'],
])('the age row of the settings opens %s', async (_, verified, path) => {
  openPage('/account', {
    pages: { account: Settings, '[...page]': () => null },
    viewer: mina,
    answers: { '/adult-verification': { verified } },
  })
  fireEvent.press(await screen.findByTestId('account-verification-link'))
  expect(currentPath()).toBe(path)
})

test('the settings switch to the notices and back, and show no warning for a verified email address', async () => {
  openPage('/account', {
    pages: { account: Settings },
    viewer: { ...mina, emailVerified: true },
    answers: {},
  })
  fireEvent.press(await screen.findByTestId('settings-tab-notices'))
  await waitFor(() => expect(screen.queryByText(mina.email)).not.toBeOnTheScreen())
  fireEvent.press(screen.getByTestId('settings-tab-account'))
  await screen.findByText(mina.email)
  expect(screen.queryByText('Verification required')).not.toBeOnTheScreen()
})

test('cancels the scheduled deletion when the viewer keeps the account', async () => {
  openPage('/account', {
    pages: { account: DeletionPendingNotice },
    viewer: { ...mina, deletionScheduledFor: '2030-05-08T12:00:00Z' },
    answers: { '/deletion/cancel': null },
  })
  fireEvent.press(screen.getAllByTestId('deletion-pending-keep').at(-1)!)
  await screen.findByTestId('deletion-pending-kept')
  expect(asked('/api/me/deletion/cancel')).toHaveLength(1)
})
