import type * as Client from 'expo-notifications'
import type { PushTap } from './types'

type TapClient = Pick<
  typeof Client,
  'addNotificationResponseReceivedListener' | 'getLastNotificationResponse' | 'clearLastNotificationResponse'
>

const tapOf = ({ actionIdentifier, notification }: Client.NotificationResponse): PushTap => ({
  id: notification.request.identifier,
  sentAt: notification.date,
  action: actionIdentifier,
  data: notification.request.content.data ?? null,
})

/**
 * Calls `listener` for each tapped notification, including the one that opened the app. Clears the client's
 * last response each time: Android may close the pages while the script runs on, and reopened pages would
 * handle that response again.
 */
export function subscribeToTaps(client: TapClient, listener: (tap: PushTap) => void): () => void {
  function tell(response: Client.NotificationResponse) {
    client.clearLastNotificationResponse()
    listener(tapOf(response))
  }
  const subscription = client.addNotificationResponseReceivedListener(tell)
  const last = client.getLastNotificationResponse()
  if (last) tell(last)
  return () => subscription.remove()
}
