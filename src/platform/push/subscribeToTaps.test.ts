import type { NotificationResponse } from 'expo-notifications'
import { subscribeToTaps } from './subscribeToTaps'

type Listener = (response: NotificationResponse) => void

/** Keeps the last response that it has told, as the phone's side does. */
function createClient() {
  let last: NotificationResponse | null = null
  const listeners = new Set<Listener>()
  return {
    addNotificationResponseReceivedListener(listener: Listener) {
      listeners.add(listener)
      return { remove: () => void listeners.delete(listener) }
    },
    getLastNotificationResponse: () => last,
    clearLastNotificationResponse: () => void (last = null),
    tap(identifier: string) {
      const request = { identifier, content: {} }
      const response = { actionIdentifier: 'open', notification: { request } } as NotificationResponse
      last = response
      listeners.forEach(listener => listener(response))
    },
  }
}

test('a tapped notification is told once, also when Android closes the pages and opens them again', () => {
  const client = createClient()
  const told: string[] = []
  const listen = () => subscribeToTaps(client, ({ id }) => told.push(id))

  client.tap('opened the app')
  const leave = listen()
  client.tap('while it ran')
  leave()
  listen()
  expect(told).toEqual(['opened the app', 'while it ran'])
})
