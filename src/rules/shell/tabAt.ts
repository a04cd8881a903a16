/** The tab at a place in a row of tabs that begin every `step` points; the first or last one beside the row. */
export function tabAt(x: number, step: number, count: number): number {
  'worklet'
  if (step <= 0) return 0
  return Math.min(Math.max(Math.trunc(x / step), 0), count - 1)
}
