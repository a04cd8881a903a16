/**
 * The local service's page uses these names to send notifications to the app in another browser tab, because
 * there is no push service.
 */
export const PRETEND_PUSH = {
  channel: 'vorda-pretend-push',
  /** Storage key for a notification that was tapped while the app was closed. */
  tapKey: 'vorda-pretend-tap',
} as const

export type PretendNotification = Readonly<{
  id: string
  title: string
  path: string
  /** True when the notification has the button that turns off promotional notifications. */
  promo: boolean
}>
