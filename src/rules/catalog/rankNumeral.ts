/** How the rank of a work is drawn beside its poster. Lengths are in points. */
export const RANK_NUMERAL = { fontSize: 84, letterSpacing: -6, x: 3, baseline: 65.2, height: 67.2 } as const

/** The width of each digit from 0 to 9, as a share of the font size. */
const ADVANCES = [0.62, 0.45, 0.6, 0.62, 0.64, 0.62, 0.62, 0.56, 0.62, 0.62]

/** Returns the width of the drawn rank, with room for the outline of its digits. */
export function rankNumeralWidth(rank: number): number {
  const { fontSize, letterSpacing, x } = RANK_NUMERAL
  const digits = [...String(rank)]
  const advance = digits.reduce((sum, digit) => sum + (ADVANCES[Number(digit)] ?? 0.62), 0)
  return Math.ceil(advance * fontSize + letterSpacing * (digits.length - 1)) + 2 * x
}
