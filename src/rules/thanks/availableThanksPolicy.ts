import { isUuid } from '../isUuid'
import { recordOf } from '../recordOf'
import { thanksRange } from './thanksAmounts'

/** An enabled policy, with the amounts that it allows. */
export type AvailableThanksPolicy = Readonly<{
  id: string
  enabled: true
  /** Ascending. */
  amounts: readonly number[]
  /** Both are null when only the listed amounts are allowed. */
  minimumCoins: number | null
  maximumCoins: number | null
}>

const MAX_AMOUNTS = 24
const MAX_COINS = 2_147_483_647

const isAmount = (value: unknown): value is number =>
  typeof value === 'number' && Number.isInteger(value) && value >= 1 && value <= MAX_COINS

const isAmountList = (value: unknown): value is number[] =>
  Array.isArray(value) &&
  value.length >= 1 &&
  value.length <= MAX_AMOUNTS &&
  value.every(isAmount) &&
  new Set(value).size === value.length

const numberOf = (value: unknown) => (typeof value === 'number' ? value : null)

/**
 * Checks the service's policy. Returns null if it is disabled or invalid. A range is ignored if one of the
 * listed amounts lies outside it.
 */
export function availableThanksPolicy(value: unknown): AvailableThanksPolicy | null {
  const { id, enabled, amounts, minimumCoins, maximumCoins } = recordOf(value) ?? {}
  if (enabled !== true || !isUuid(id) || !isAmountList(amounts)) return null
  const range = thanksRange({
    amounts,
    minimumCoins: numberOf(minimumCoins),
    maximumCoins: numberOf(maximumCoins),
  })
  const isWithinRange = range && amounts.every(amount => amount >= range.min && amount <= range.max)
  return {
    id,
    enabled,
    amounts: [...amounts].sort((a, b) => a - b),
    minimumCoins: isWithinRange ? range.min : null,
    maximumCoins: isWithinRange ? range.max : null,
  }
}
