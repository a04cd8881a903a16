/** How the local service's own page reaches the app in another tab of the browser, in place of a push service. */
export const PRETEND_PUSH = {
  channel: 'vorda-pretend-push',
  /** Holds the notification whose tap opens the app. */
  tapKey: 'vorda-pretend-tap',
} as const

export type PretendNotification = Readonly<{
  id: string
  title: string
  path: string
  /** It carries the button that ends promotional news. */
  promo: boolean
}>
