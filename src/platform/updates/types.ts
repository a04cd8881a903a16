/** Newer code, or the way back to the code that was installed. */
export type DownloadedUpdate = Readonly<{ kind: 'new'; id: string }> | Readonly<{ kind: 'rollback' }>

/** What happens to updates at the moment, also by the device's own doing. */
export interface UpdateActivity {
  /** It starts, asks or downloads. */
  busy: boolean
  /** Waits for a restart. */
  waiting: DownloadedUpdate | null
  /** When the service was last asked since the app started; 0 for never. */
  askedAt: number
}

/** New code for the installed app, without the store. */
export interface Updates {
  /** False in builds that are given no service to ask. */
  enabled: boolean
  /** The update that runs; null when none does. */
  updateId: string | null
  /** The app runs the code that it was installed with. */
  embedded: boolean
  /** The version of the installed app, which updates have to fit. */
  runtimeVersion: string | null
  useActivity(): UpdateActivity
  /** Whether there is anything to download. */
  check(): Promise<boolean>
  /** Null when it was nothing new. */
  download(): Promise<DownloadedUpdate | null>
  /** Starts the app anew with what was downloaded. */
  restart(): Promise<void>
}
