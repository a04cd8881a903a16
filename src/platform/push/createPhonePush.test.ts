import { nativeNotifications } from './fixtures/nativeNotifications'
import * as Notifications from 'expo-notifications'
import { settings } from '@/settings'
import { createPhonePush } from './createPhonePush'

// Expo Go, which the package takes the tests for, has no push notifications.
jest.mock('expo', () => ({ ...jest.requireActual<object>('expo'), isRunningInExpoGo: () => false }))

const { events } = nativeNotifications
const push = createPhonePush(async () => Notifications)

/** A notification as Android reports it, with the service's data as JSON. */
const notification = {
  date: 5,
  request: { identifier: 'n1', trigger: null, content: { title: 'New', dataString: '{"path":"/coins"}' } },
}

test('asks for the permission to show notifications, and reads the answer', async () => {
  nativeNotifications.permission = 'undetermined'
  expect(await push.permission()).toMatchObject({ status: 'undetermined', canAskAgain: true })
  expect(await push.askPermission()).toMatchObject({ status: 'granted' })
  expect(await push.permission()).toMatchObject({ status: 'granted' })
})

test("gets this phone's token for the app's project", async () => {
  const project = jest.replaceProperty(settings, 'pushProjectId', 'vorda')
  const send = jest
    .spyOn(globalThis, 'fetch')
    .mockResolvedValue(Response.json({ data: { expoPushToken: 'token' } }))
  expect(await push.deviceToken()).toBe('token')
  const body: unknown = JSON.parse(String(send.mock.calls[0]?.[1]?.body))
  expect(body).toMatchObject({ projectId: 'vorda', deviceToken: 'phone' })
  send.mockRestore()
  project.restore()
})

test('shows notifications also while the app is open', async () => {
  await push.permission()
  nativeNotifications.behaviors = []
  events.emit('onHandleNotification', { id: 'task', notification })
  await new Promise(resolve => setTimeout(resolve))
  expect(nativeNotifications.behaviors).toMatchObject([{ shouldShowBanner: true, shouldShowList: true }])
})

test("a notification's button opens the app and reports the notification's data, until unsubscribed", async () => {
  await push.setCategory('episode', { id: 'watch', title: 'Watch' })
  expect(nativeNotifications.categories.get('episode')).toEqual([
    { identifier: 'watch', buttonTitle: 'Watch', options: { opensAppToForeground: true } },
  ])
  const onTap = jest.fn()
  const tap = () =>
    events.emit('onDidReceiveNotificationResponse', { actionIdentifier: 'watch', notification })
  const unsubscribe = push.onTap(onTap)
  await new Promise(resolve => setTimeout(resolve))
  tap()
  unsubscribe()
  await new Promise(resolve => setTimeout(resolve))
  tap()
  expect(onTap.mock.calls).toEqual([[{ id: 'n1', sentAt: 5, action: 'watch', data: { path: '/coins' } }]])
})
