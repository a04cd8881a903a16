/** The width of one cell of a grid, in whole points; 0 until the width is known. */
export function posterGridCell(width: number, columns: number, gap: number, inset = 0): number {
  if (!Number.isFinite(width) || width <= 0 || !Number.isInteger(columns) || columns < 1) return 0
  return Math.max(0, Math.floor((width - 2 * inset - (columns - 1) * gap) / columns))
}
