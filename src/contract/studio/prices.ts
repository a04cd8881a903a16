// Exact calculation of the prices of upscales. Uses whole numbers only.

/** The factor in basis points that leaves a price unchanged. */
const NO_MARKUP = 10_000

/**
 * Adds the markup to a price of `numerator / denominator` credits, and rounds the result up to whole credits.
 */
export function chargedCredits(
  numerator: bigint,
  denominator: bigint,
  markup: { basisPoints: number } | undefined,
): string {
  const dividend = numerator * BigInt(markup?.basisPoints ?? NO_MARKUP)
  const divisor = denominator * BigInt(NO_MARKUP)
  return String((dividend + divisor - 1n) / divisor)
}

/** Divides `units` by 10^`places` and returns decimal text with at least `minDecimals` decimals. */
export function decimalText(units: bigint, places: number, minDecimals: number): string {
  const digits = String(units).padStart(places + 1, '0')
  const fraction = digits.slice(-places).replace(/0+$/, '').padEnd(minDecimals, '0')
  return fraction ? `${digits.slice(0, -places)}.${fraction}` : digits.slice(0, -places)
}

/** Parses a frame rate such as "30" or "30000/1001". Returns null for other text, even "29.97". */
export function frameRateAsFraction(text: string): { frames: bigint; seconds: bigint } | null {
  const [, frames, seconds = '1'] = /^([1-9]\d{0,8})(?:\/([1-9]\d{0,8}))?$/.exec(text) ?? []
  return frames === undefined ? null : { frames: BigInt(frames), seconds: BigInt(seconds) }
}

const FRAME_RATE_BANDS = [30, 60, 120] as const

export function frameRateBand(text: string): `FPS_${(typeof FRAME_RATE_BANDS)[number]}` | null {
  const rate = frameRateAsFraction(text)
  const band = rate && FRAME_RATE_BANDS.find(limit => rate.frames <= BigInt(limit) * rate.seconds)
  return band ? `FPS_${band}` : null
}
