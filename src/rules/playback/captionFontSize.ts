import type { SubtitleSize } from './subtitlePreference'

/** Font size as a share of the picture's height and width, then the minimum and maximum size in points. */
const SIZES: Readonly<Record<SubtitleSize, readonly [number, number, number, number]>> = {
  S: [0.0426, 0.0408, 13, 42],
  M: [0.0533, 0.0504, 15, 52],
  L: [0.0666, 0.0624, 18, 64],
}

export function captionFontSize(
  size: SubtitleSize,
  { width, height }: Readonly<{ width: number; height: number }>,
): number {
  const [ofHeight, ofWidth, smallest, largest] = SIZES[size]
  const fittingSize = Math.min(height * ofHeight, width * ofWidth)
  return Math.round(Math.min(largest, Math.max(smallest, fittingSize)))
}
