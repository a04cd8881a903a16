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
 * Calls `listener` for each tapped notification, including the one that opened the app. The client stores the
 * last tap. It is cleared here, or the next call of this function would report it again.
 */
export function subscribeToTaps(client: TapClient, listener: (tap: PushTap) => void): () => void {
  function reportTap(response: Client.NotificationResponse) {
    client.clearLastNotificationResponse()
    listener(tapOf(response))
  }
  const subscription = client.addNotificationResponseReceivedListener(reportTap)
  const lastResponse = client.getLastNotificationResponse()
  if (lastResponse) reportTap(lastResponse)
  return () => subscription.remove()
}
