/** Settings of this build. Those of type `unknown` are not validated yet. */
export interface Build {
  /** URL schemes of the app; the first one is used. */
  scheme: string | string[] | null
  appVariant: unknown
  testLoopback: unknown
  /** Whether visits and campaigns are measured: `mode`, `sdkEnabled` and `liveEnabled`. */
  mmp: unknown
  /** Version of the native build. The scripts may come from a later update. */
  runtimeVersion: string | null
  apiOrigin: string
  webOrigin: string
}
