export interface PushAnswer {
  status: string
  /** The system would put its question again. */
  canAskAgain: boolean
}

export interface PushTap {
  /** Of the notification. Its tap may be told of twice. */
  id: string
  /** The service may give the next one the same id. */
  sentAt: number
  /** The notification itself or one of its buttons. */
  action: string
  /** What the service sent along. */
  data: Readonly<Record<string, unknown>> | null
}

/** Notifications on this phone. Everything but the taps may fail. */
export interface PushClient {
  permission(): Promise<PushAnswer>
  askPermission(): Promise<PushAnswer>
  /** Where the service sends this phone's notifications; null where it cannot. */
  deviceToken(): Promise<string | null>
  setChannel(name: string): Promise<void>
  /** One kind of notification with one button, which opens the app. */
  setCategory(id: string, button: { id: string; title: string }): Promise<void>
  /** Also tells of the tap that opened the app. The answer ends it. */
  onTap(listener: (tap: PushTap) => void): () => void
  /** Opens this app's page in the phone's settings. */
  openSettings(): Promise<void>
}
