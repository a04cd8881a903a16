export interface PushPermissionResponse {
  status: string
  /** True if the system would show its permission dialog again. */
  canAskAgain: boolean
}

export interface PushTap {
  /**
   * Id of the notification. A tap may be reported twice, both times with the same `id`, `sentAt` and
   * `action`.
   */
  id: string
  /**
   * When the notification was sent. The service may use an `id` again, so this tells two such notifications
   * apart.
   */
  sentAt: number
  /** Id of the pressed button, or a fixed id when the notification itself was tapped. */
  action: string
  /** Data that the service sent with the notification. */
  data: Readonly<Record<string, unknown>> | null
}

/** Push notifications on this phone. All functions except `onTap` may reject. */
export interface PushClient {
  permission(): Promise<PushPermissionResponse>
  askPermission(): Promise<PushPermissionResponse>
  /** The token with which the service sends notifications to this phone. Null when there is none. */
  deviceToken(): Promise<string | null>
  setChannel(name: string): Promise<void>
  /** Defines a category of notifications that have one button. Pressing the button opens the app. */
  setCategory(id: string, button: { id: string; title: string }): Promise<void>
  /**
   * Calls `listener` for each tapped notification, including the one that opened the app. Returns the
   * unsubscribe function.
   */
  onTap(listener: (tap: PushTap) => void): () => void
  /** Opens this app's page in the phone's settings. */
  openSettings(): Promise<void>
}
