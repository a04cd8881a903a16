/** A grid of equally wide cards. */
type VideoGrid = Readonly<{
  gap: number
  rowGap: number
  /** Returns the minimum width of a card in a grid of this width. */
  minCardWidth: (width: number) => number
  /** The width of a card while the width of the window is unknown. */
  share: `${number}%`
}>

export const SPECIALS_GRID: VideoGrid = {
  gap: 10,
  rowGap: 18,
  minCardWidth: width => Math.max(150, (width - 3 * 18) / 4),
  share: '48%',
}

export const SHORTS_GRID: VideoGrid = {
  gap: 8,
  rowGap: 16,
  minCardWidth: width => Math.max(100, (width - 5 * 14) / 6),
  share: '31.5%',
}

/**
 * Returns the width of a card. It is rounded down to half a point, so that the last card of a row always
 * fits.
 */
export function videoCardWidth(
  { gap, minCardWidth, share }: VideoGrid,
  width: number,
): number | `${number}%` {
  if (!(width > 0)) return share
  const columns = Math.max(1, Math.floor((width + gap) / (minCardWidth(width) + gap)))
  return Math.floor(((width - gap * (columns - 1)) / columns) * 2) / 2
}
