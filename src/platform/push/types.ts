export interface PushAnswer {
  status: string
  /** True if the system would show its permission dialog again. */
  canAskAgain: boolean
}

export interface PushTap {
  /** Id of the notification. Its tap may be reported twice. */
  id: string
  /** Tells apart notifications with the same `id`, which the service may use again. */
  sentAt: number
  /** Id of the pressed button, or of a tap on the notification itself. */
  action: string
  /** Data that the service sent with the notification. */
  data: Readonly<Record<string, unknown>> | null
}

/** Notifications on this phone. All functions but `onTap` may fail. */
export interface PushClient {
  permission(): Promise<PushAnswer>
  askPermission(): Promise<PushAnswer>
  /** The token with which the service sends notifications to this phone. Null when there is none. */
  deviceToken(): Promise<string | null>
  setChannel(name: string): Promise<void>
  /** Defines a kind of notification with one button, which opens the app. */
  setCategory(id: string, button: { id: string; title: string }): Promise<void>
  /**
   * Calls `listener` for each tapped notification, including the one that opened the app. Returns the
   * unsubscribe function.
   */
  onTap(listener: (tap: PushTap) => void): () => void
  /** Opens this app's page in the phone's settings. */
  openSettings(): Promise<void>
}
