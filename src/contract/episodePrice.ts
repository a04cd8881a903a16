export const EPISODE_PRICE_STEP = 10
export const EPISODE_PRICE_MIN = 10
export const EPISODE_PRICE_MAX = 5000
export const DEFAULT_EPISODE_PRICE = 70

/**
 * The recommended price by the length of a video. The first band whose `underSeconds` is above the length
 * applies.
 */
export const RECOMMENDED_PRICE_BANDS = Object.freeze([
  { underSeconds: 120, coins: 30 },
  { underSeconds: 180, coins: 50 },
  { underSeconds: 240, coins: 70 },
  { underSeconds: Infinity, coins: 90 },
])

export type EpisodePriceProblem = 'not-a-number' | 'too-low' | 'too-high' | 'off-step'

export function episodePriceProblem(value: unknown): EpisodePriceProblem | null {
  if (typeof value !== 'number' || !Number.isInteger(value)) return 'not-a-number'
  if (value < EPISODE_PRICE_MIN) return 'too-low'
  if (value > EPISODE_PRICE_MAX) return 'too-high'
  return value % EPISODE_PRICE_STEP === 0 ? null : 'off-step'
}

export function episodePriceAllowed(value: unknown): boolean {
  return episodePriceProblem(value) === null
}

export function recommendedEpisodePrice(durationSeconds: unknown): number | null {
  if (typeof durationSeconds !== 'number' || !Number.isFinite(durationSeconds) || durationSeconds <= 0)
    return null
  return RECOMMENDED_PRICE_BANDS.find(band => durationSeconds < band.underSeconds)?.coins ?? null
}

/**
 * Raises or lowers a price by steps. `current` is first rounded to a multiple of the step, so the result is
 * always an allowed price.
 */
export function stepEpisodePrice(current: number, steps: number): number {
  const base = Number.isFinite(current)
    ? Math.round(current / EPISODE_PRICE_STEP) * EPISODE_PRICE_STEP
    : DEFAULT_EPISODE_PRICE
  return Math.min(EPISODE_PRICE_MAX, Math.max(EPISODE_PRICE_MIN, base + steps * EPISODE_PRICE_STEP))
}
