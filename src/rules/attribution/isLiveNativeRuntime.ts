/** The first build whose native side can run the measurement SDK. */
export const MMP_FIRST_LIVE_RUNTIME = [1, 0, 3] as const

/** JavaScript is updated over the air, so it may run in an older native build that can't run the SDK. */
export function isLiveNativeRuntime(runtimeVersion: unknown): boolean {
  if (typeof runtimeVersion !== 'string' || !/^\d+\.\d+\.\d+$/.test(runtimeVersion)) return false
  const numbers = runtimeVersion.split('.').map(Number)
  const [difference = 0] = MMP_FIRST_LIVE_RUNTIME.flatMap(
    (first, index) => (numbers[index] ?? 0) - first || [],
  )
  return difference >= 0
}
