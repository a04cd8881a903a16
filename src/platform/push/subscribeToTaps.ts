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
 * Tells of each tapped notification, also of the one that opened the app. The client keeps the last one until it is
 * cleared: the pages that Android closes, while the script runs on, would follow it again when they are back.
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
