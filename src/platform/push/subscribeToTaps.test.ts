import type { NotificationResponse } from 'expo-notifications'
import { subscribeToTaps } from './subscribeToTaps'

type Listener = (response: NotificationResponse) => void

/** Simulates expo-notifications, which keeps the last tap that it has reported. */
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

test('reports each tapped notification once, even after Android has closed and reopened the pages', () => {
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
