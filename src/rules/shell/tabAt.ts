/**
 * Returns the index of the tab at `x`, for tabs of `step` points each. Outside the tabs, returns the nearest
 * one.
 */
export function tabAt(x: number, step: number, count: number): number {
  'worklet'
  if (step <= 0) return 0
  return Math.min(Math.max(Math.trunc(x / step), 0), count - 1)
}
