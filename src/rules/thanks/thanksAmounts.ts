import type { ThanksPolicy } from '@/contract/thanks'

/** The slider's lowest and highest amount, for a policy that allows every amount in a range. */
export const THANKS_SLIDER_MIN = 100
export const THANKS_SLIDER_MAX = 100_000

/** The amounts that the slider offers, for a policy that allows every amount in a range. */
export const THANKS_AMOUNT_LADDER: readonly number[] = Object.freeze([
  100, 125, 150, 175, 200, 250, 300, 400, 500, 600, 700, 800, 1000, 2000, 3000, 4000, 5000, 6000, 7000, 8000,
  10_000, 30_000, 50_000, 70_000, 100_000,
])

export const THANKS_QUICK_AMOUNTS: readonly number[] = Object.freeze([200, 500, 1000])
export const THANKS_SLIDER_MARKS: readonly number[] = Object.freeze([200, 500, 1000, 5000, 10_000])
export const THANKS_DEFAULT_COINS = 500

/** From this amount on the viewer confirms with a second tap. */
export const THANKS_CONFIRM_COINS = 1000

/** A policy allows either every whole amount in a range, or only the amounts of a list. */
type ThanksAmountPolicy = Readonly<
  Partial<Pick<ThanksPolicy, 'minimumCoins' | 'maximumCoins'>> & { amounts: readonly number[] }
>

type MaybePolicy = ThanksAmountPolicy | null | undefined

export function thanksRange(policy: MaybePolicy): { min: number; max: number } | null {
  const { minimumCoins: min, maximumCoins: max } = policy ?? {}
  if (typeof min !== 'number' || typeof max !== 'number') return null
  const isRange = Number.isSafeInteger(min) && Number.isSafeInteger(max) && min >= 1 && min <= max
  return isRange ? { min, max } : null
}

export function thanksAmountValid(policy: MaybePolicy, coins: number): boolean {
  if (!policy || !Number.isSafeInteger(coins) || coins <= 0) return false
  const range = thanksRange(policy)
  return range ? coins >= range.min && coins <= range.max : policy.amounts.includes(coins)
}

const ascending = (amounts: readonly number[]) => [...amounts].sort((a, b) => a - b)

const clamp = (n: number, min: number, max: number) => Math.min(Math.max(n, min), max)

/**
 * Returns the index of the slider's amount that is nearest to `coins`, or of the lower one if two are equally
 * near.
 */
export function thanksStopIndex(stops: readonly number[], coins: number): number {
  const distances = stops.map(stop => Math.abs(stop - coins))
  return Math.max(0, distances.indexOf(Math.min(...distances)))
}

/** Returns the allowed amount that is nearest to `value`. */
export function thanksClampAmount(policy: ThanksAmountPolicy, value: number): number {
  const n = Number.isFinite(value) ? Math.round(value) : 0
  const range = thanksRange(policy)
  if (range) return clamp(n, range.min, range.max)
  const amounts = ascending(policy.amounts)
  return amounts[thanksStopIndex(amounts, n)] ?? 0
}

/** The amounts that the slider offers, ascending. */
export function thanksSliderStops(policy: MaybePolicy): number[] {
  const range = thanksRange(policy)
  if (!range) return ascending([...new Set(policy?.amounts)])
  const low = clamp(THANKS_SLIDER_MIN, range.min, range.max)
  const high = Math.max(low, Math.min(THANKS_SLIDER_MAX, range.max))
  const between = THANKS_AMOUNT_LADDER.filter(amount => amount > low && amount < high)
  return [...new Set([low, ...between, high])]
}

/** Returns an amount's position on the slider, from 0 to 1. The stops are evenly spaced. */
export function thanksSliderPosition(stops: readonly number[], coins: number): number {
  const sorted = ascending(stops)
  const upperIndex = sorted.findIndex(stop => stop >= coins)
  const [lower, upper] = [sorted[upperIndex - 1], sorted[upperIndex]]
  if (sorted.length < 2 || upperIndex === 0) return 0
  if (lower === undefined || upper === undefined) return 1
  return (upperIndex - 1 + (coins - lower) / (upper - lower)) / (sorted.length - 1)
}

export const thanksSliderMarks = (stops: readonly number[]): number[] =>
  THANKS_SLIDER_MARKS.filter(amount => stops.includes(amount))

export const thanksQuickAmounts = (stops: readonly number[]): number[] =>
  THANKS_QUICK_AMOUNTS.filter(amount => stops.includes(amount))

export const thanksInitialAmount = (policy: ThanksAmountPolicy): number =>
  thanksAmountValid(policy, THANKS_DEFAULT_COINS) ? THANKS_DEFAULT_COINS : (policy.amounts[0] ?? 0)

/**
 * Returns the next stop above `coins`, or below `coins` if `direction` is negative. At the end of the slider,
 * returns the last stop in that direction.
 */
export function thanksStep(stops: readonly number[], coins: number, direction: number): number {
  const next =
    direction > 0
      ? (stops.find(stop => stop > coins) ?? stops.at(-1))
      : (stops.findLast(stop => stop < coins) ?? stops[0])
  return next ?? 0
}

export function thanksTone(coins: number): 'red' | 'yellow' | 'cyan' | 'blue' {
  if (coins >= 5000) return 'red'
  if (coins >= 1000) return 'yellow'
  return coins >= 500 ? 'cyan' : 'blue'
}
