/** What the build says of itself, unchecked. */
export interface Build {
  /** The app's own URL schemes; the first one counts. */
  scheme: string | string[] | null
  appVariant: unknown
  testLoopback: unknown
  apiOrigin: string
  webOrigin: string
}
