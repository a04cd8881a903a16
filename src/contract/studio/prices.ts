// The exact prices of upscales, in whole numbers throughout.

/** Basis points that add nothing to a price. */
const NO_MARKUP = 10_000

/** What is debited for an exact price in credits: with the markup, rounded up to whole credits. */
export function chargedCredits(
  numerator: bigint,
  denominator: bigint,
  markup: { basisPoints: number } | undefined,
): string {
  const dividend = numerator * BigInt(markup?.basisPoints ?? NO_MARKUP)
  const divisor = denominator * BigInt(NO_MARKUP)
  return String((dividend + divisor - 1n) / divisor)
}

/** `units` of 10^-places as a decimal text that keeps at least `kept` places. */
export function decimalText(units: bigint, places: number, kept: number): string {
  const digits = String(units).padStart(places + 1, '0')
  const fraction = digits.slice(-places).replace(/0+$/, '').padEnd(kept, '0')
  return fraction ? `${digits.slice(0, -places)}.${fraction}` : digits.slice(0, -places)
}

/** A frame rate as a fraction; null for a text that is not written as one. */
export function frameRateFraction(text: string): { frames: bigint; seconds: bigint } | null {
  const [, frames, seconds = '1'] = /^([1-9]\d{0,8})(?:\/([1-9]\d{0,8}))?$/.exec(text) ?? []
  return frames === undefined ? null : { frames: BigInt(frames), seconds: BigInt(seconds) }
}

const BANDS = [30, 60, 120] as const

export function frameRateBand(text: string): `FPS_${(typeof BANDS)[number]}` | null {
  const rate = frameRateFraction(text)
  const band = rate && BANDS.find(limit => rate.frames <= BigInt(limit) * rate.seconds)
  return band ? `FPS_${band}` : null
}
