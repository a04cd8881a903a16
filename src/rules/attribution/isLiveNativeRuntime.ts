/** The first build whose native side can run the measurement SDK. */
export const MMP_FIRST_LIVE_RUNTIME = [1, 0, 3] as const

/**
 * Returns whether the native build can run the measurement SDK. Older builds can't, but may run this code
 * after an update over the air.
 */
export function isLiveNativeRuntime(runtimeVersion: unknown): boolean {
  if (typeof runtimeVersion !== 'string' || !/^\d+\.\d+\.\d+$/.test(runtimeVersion)) return false
  const numbers = runtimeVersion.split('.').map(Number)
  const differences = MMP_FIRST_LIVE_RUNTIME.map((first, index) => (numbers[index] ?? 0) - first)
  const firstDifference = differences.find(difference => difference !== 0) ?? 0
  return firstDifference >= 0
}
