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
      const request = { identifier, content: { data: { path: '/coins' } } }
      const notification = { date: 5, request }
      // The cast leaves out the parts of the response that the app never reads.
      const response = { actionIdentifier: 'watch', notification } as unknown as NotificationResponse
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

test("reports a notification's data and its pressed button", () => {
  const client = createClient()
  const onTap = jest.fn()
  subscribeToTaps(client, onTap)
  client.tap('n1')
  expect(onTap).toHaveBeenCalledWith({ id: 'n1', sentAt: 5, action: 'watch', data: { path: '/coins' } })
})
