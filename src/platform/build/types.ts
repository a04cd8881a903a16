/** What the build says of itself, unchecked. */
export interface Build {
  /** The app's own URL schemes; the first one counts. */
  scheme: string | string[] | null
  appVariant: unknown
  testLoopback: unknown
  /** Whether visits and campaigns are measured: `mode`, `sdkEnabled` and `liveEnabled`. */
  mmp: unknown
  /** Of the native side, which scripts that are updated over the air may be newer than. */
  runtimeVersion: string | null
  apiOrigin: string
  webOrigin: string
}
