/**
 * Returns the index of the tab at `x`, for tabs of `step` points each. Beside the tabs, the nearest one
 * counts.
 */
export function tabAt(x: number, step: number, count: number): number {
  'worklet'
  if (step <= 0) return 0
  return Math.min(Math.max(Math.trunc(x / step), 0), count - 1)
}
