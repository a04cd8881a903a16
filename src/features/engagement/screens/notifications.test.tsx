import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { useState } from 'react'
import { Text } from 'react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { Notifications } from '@/contract/notifications'
import type { Viewer } from '@/contract/viewer'
import { mockResponses, asked, openPage, currentPath } from '@/design/fixtures/openPage'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { ToastContext } from '@/design/toast/useToast'
import { appActivity } from '@/platform/appActivity/fake'
import { phone } from '@/platform/push/fake'
import { secureStore } from '@/platform/secureStore'
import { pushPreferences } from '../fixtures/pushPreferences'
import { PushProvider } from '../PushProvider'
import { PushSetupProvider } from '../PushSetupProvider'
import { usePush } from '../usePush'
import { NotificationInboxScreen } from './NotificationInboxScreen'
import { NotificationSettingsScreen } from './NotificationSettingsScreen'

jest.mock('@/client/api')
jest.mock('../firstContent', () => ({ useFirstContentShown: () => true, useMarkFirstContentShown() {} }))

beforeEach(async () => {
  jest.mocked(api).mockReset()
  phone.permission = { status: 'undetermined', canAskAgain: true }
  // The phone keeps what viewers have answered, also for the next test.
  const answers = ['prompt', 'promo_consent_at', 'night_consent_at']
  for (const answer of answers) await secureStore.deleteItemAsync(`vorda_push_${answer}`)
})

const viewer = { id: 'mina' } as Viewer

test('opens a support reply from the news tab, and shows newer replies when the viewer returns', async () => {
  const support = [{ id: 's', caseId: 'c7', subject: 'No sound', createdAt: '2026-12-01T10:00:00Z' }]
  const told: Notifications = { releases: [], replies: [], support }
  openPage('/inbox', {
    pages: { inbox: NotificationInboxScreen, '[...page]': () => null },
    viewer,
    answers: { '/notifications': told },
  })
  fireEvent.press(await screen.findByTestId('inbox-news'))
  fireEvent.press(await screen.findByRole('link', { name: /No sound/ }))
  expect(currentPath()).toBe('/support/c7')

  const later = { ...support[0], id: 't', subject: 'Sound again' }
  mockResponses({ '/notifications': { ...told, support: [later, ...support] } })
  act(() => router.back())
  await screen.findByRole('link', { name: /Sound again/ })
  fireEvent.press(screen.getByTestId('notification-settings'))
  expect(currentPath()).toBe('/notifications')
})

const preferences = {
  interestEnabled: true,
  discoveryEnabled: true,
  nightEnabled: true,
  completedAt: '2026-05-08T00:00:00Z',
  reward: { enabled: false, coins: 30, claimed: false, grantedAt: null, expiresAt: null },
}
/** The settings page also waits for this response, before it shows the switches. */
const account = { '/notification-preferences': { repliesEnabled: true, workCommentsEnabled: true } }
const Settings = () => (
  <PushSetupProvider>
    <NotificationSettingsScreen />
  </PushSetupProvider>
)
/** The changed preferences that were sent to the service. */
const sent = () => asked('/push-preferences').flatMap(([, { body } = {}]) => (body ? [body] : []))

test.each(['interest', 'discovery', 'night'])(
  'the "%s" switch turns off only its own notifications',
  async kind => {
    // Notifications at night need only one of the two others.
    const answers = {
      ...account,
      '/push-preferences': { ...preferences, discoveryEnabled: kind !== 'night' },
    }
    openPage('/notifications', { pages: { notifications: Settings }, viewer, answers })
    const control = await screen.findByTestId(`push-settings-${kind}`)
    mockResponses({ '/push-preferences': { ...preferences, [`${kind}Enabled`]: false } })
    fireEvent.press(control)
    await waitFor(() => expect(control).not.toBeChecked())
    expect(sent()).toEqual([{ [`${kind}Enabled`]: false }])
  },
)

test('a viewer who has not chosen yet can decline all promotional notifications at once', async () => {
  const answers = { ...account, '/push-preferences': pushPreferences }
  openPage('/notifications', { pages: { notifications: Settings }, viewer, answers })
  fireEvent.press(await screen.findByTestId('push-settings-decline-all'))
  await waitFor(() => expect(sent()).toEqual([{ discoveryEnabled: false, nightEnabled: false }]))
})

test('a notification switch that could not be saved stays on and shows an error', async () => {
  const answers = { ...account, '/push-preferences': preferences }
  openPage('/notifications', { pages: { notifications: Settings }, viewer, answers })
  const control = await screen.findByTestId('push-settings-interest')
  mockResponses({ '/push-preferences': new ClientError('REQUEST_FAILED', '', 503) })
  fireEvent.press(control)
  expect(await screen.findByText(/^Could not save/)).toBeOnTheScreen()
  expect(control).toBeChecked()
})

const PhoneSettings = () => (
  <PushProvider>
    <Settings />
  </PushProvider>
)
test.each([
  ['accepts', 'push-setup-confirm-all', { discoveryEnabled: true }, 1],
  ['declines', 'push-setup-save', { discoveryEnabled: false }, 0],
])(
  'a viewer who %s news about new works gets coins for the answer, and only a yes opens the permission dialog of the phone',
  async (_, button, choice, requests) => {
    phone.permissionRequests = 0
    const reward = { ...pushPreferences.reward, claimed: true }
    openPage('/notifications?setup=1', {
      pages: { notifications: PhoneSettings },
      viewer,
      answers: {
        ...account,
        '/push-preferences': pushPreferences,
        '/push-preferences/reward': { claimed: true, reward },
      },
    })
    fireEvent.press(await screen.findByTestId(button))
    await screen.findByText('You received 30 coins')
    expect(sent()[0]).toEqual(choice)
    fireEvent.press(screen.getByText('OK'))
    await waitFor(() => expect(screen.queryByText('You received 30 coins')).not.toBeOnTheScreen())
    await waitFor(() => expect(phone.permissionRequests).toBe(requests))
  },
)

test('offers notifications once when a viewer follows a channel', async () => {
  const Follow = () => <Text onPress={usePush()?.offerFollow}>Follow</Text>
  const Home = () => (
    <PushProvider>
      <Follow />
    </PushProvider>
  )
  openPage('/', { pages: { index: Home }, viewer, answers: {} })
  await act(async () => {})
  const follow = () => act(async () => fireEvent.press(screen.getByText('Follow')))
  await follow()
  fireEvent.press(await screen.findByLabelText('Later'))
  await waitFor(() => expect(screen.queryByTestId('push-follow-ask')).not.toBeOnTheScreen())
  await follow()
  expect(screen.queryByTestId('push-follow-ask')).not.toBeOnTheScreen()
})

test('a guest can withdraw the consent to notifications at night and keep the one to promotional notifications', async () => {
  const now = '2026-12-01T00:00:00Z'
  const toast = jest.fn()
  const Guest = () => (
    <ToastContext value={toast}>
      <PushProvider>
        <NotificationSettingsScreen />
      </PushProvider>
    </ToastContext>
  )
  const answers = { '/push-device': { promoConsentAt: now, nightConsentAt: now } }
  openPage('/notifications', { pages: { notifications: Guest }, answers })
  const registered = () => asked('/push-device').map(([, { body } = {}]) => body)
  fireEvent.press(await screen.findByTestId('notification-permission'))
  fireEvent.press(screen.getByTestId('push-night'))
  fireEvent.press(screen.getByTestId('push-agree'))
  await waitFor(() =>
    expect(registered()).toEqual([expect.objectContaining({ promoConsent: true, nightConsent: true })]),
  )
  const told = (text: RegExp) =>
    waitFor(() => expect(toast).toHaveBeenLastCalledWith(expect.stringMatching(text)))
  await told(/you agreed .*\n.*you agreed .* 9 PM/)
  fireEvent.press(await screen.findByRole('switch', { name: /9 PM/, checked: true }))
  await waitFor(() => expect(registered()).toHaveLength(2))
  expect(registered()[1]).toMatchObject({ nightConsent: false })
  expect(registered()[1]).not.toHaveProperty('promoConsent')
  await told(/you stopped .* 9 PM/)
})

test('registers the phone when the viewer has allowed notifications in its settings, and again after a sign-in', async () => {
  const Home = () => {
    const [signedIn, setSignedIn] = useState(false)
    return (
      <VordaTestProvider viewer={signedIn ? viewer : null}>
        <PushProvider>
          <Text onPress={() => setSignedIn(true)}>Sign in</Text>
        </PushProvider>
      </VordaTestProvider>
    )
  }
  phone.permission = { status: 'denied', canAskAgain: false }
  openPage('/', { pages: { index: Home }, answers: { '/push-device': { promoConsentAt: null } } })
  await act(async () => {})
  const registeredFor = () => asked('/push-device').map(([, options]) => options?.expectedViewer)
  expect(registeredFor()).toEqual([])

  phone.permission = { status: 'granted', canAskAgain: true }
  await act(async () => appActivity.change(true))
  expect(registeredFor()).toEqual([null])
  await act(async () => fireEvent.press(screen.getByText('Sign in')))
  expect(registeredFor()).toEqual([null, 'mina'])
})
