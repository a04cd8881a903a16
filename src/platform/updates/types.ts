/** Newer code, or a rollback to the code that was installed with the app. */
export type DownloadedUpdate = Readonly<{ kind: 'new'; id: string }> | Readonly<{ kind: 'rollback' }>

/** What the phone is doing about updates, even if the app didn't ask for it. */
export interface UpdateActivity {
  /** True while the phone loads, checks for or downloads an update. */
  busy: boolean
  /** The downloaded update that the next restart applies. */
  pendingUpdate: DownloadedUpdate | null
  /** When the phone last checked for an update since the app started, in milliseconds. 0 if it hasn't. */
  checkedAt: number
}

/** Updates the app's code without the store. */
export interface Updates {
  /** False in builds without an update service. */
  enabled: boolean
  /** Id of the running update. Null when there is none. */
  updateId: string | null
  /** True if the app runs the code that it was installed with. */
  embedded: boolean
  /** Version of the installed app. Only updates for this version can be installed. */
  runtimeVersion: string | null
  useActivity(): UpdateActivity
  /** Returns true when there is something to download. */
  check(): Promise<boolean>
  /** Returns null when there was nothing new. */
  download(): Promise<DownloadedUpdate | null>
  /** Restarts the app with the downloaded code. */
  restart(): Promise<void>
}
