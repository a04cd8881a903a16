import { COIN_ERROR_COPY } from '@/copy/errors/coins'
import type { UiLocale } from '@/copy/locales'

/** Reasons why an episode could not be rented automatically, without a confirmation. */
export const AUTO_RENT_REASONS = Object.freeze([
  'coins',
  'frozen',
  'offer',
  'missing',
  'network',
  'off',
] as const)
export type AutoRentReason = (typeof AUTO_RENT_REASONS)[number]

export const autoRentReason = (value: unknown): AutoRentReason | null =>
  AUTO_RENT_REASONS.find(reason => reason === value) ?? null

type RentalState = Readonly<{
  /** True when the viewer allows rentals without confirmation. */
  skip?: boolean
  frozen?: boolean
  available?: boolean
  coins?: number
  balance?: number
  /** The price that the pressed button showed. A higher price needs a confirmation. */
  shownPrice?: number | null
}>

/** Returns what prevents a rental without confirmation, or null if nothing does. */
export function instantRentFallback(state: RentalState): AutoRentReason | null {
  const { skip, frozen, available, coins, balance, shownPrice } = state
  if (!skip) return 'off'
  if (frozen) return 'frozen'
  if (!available || typeof coins !== 'number' || coins <= 0) return 'missing'
  if (shownPrice && coins > shownPrice) return 'offer'
  if (typeof balance !== 'number') return 'network'
  return balance >= coins ? null : 'coins'
}

const CODES: ReadonlyMap<string, AutoRentReason> = new Map<string, AutoRentReason>([
  ['INSUFFICIENT_COINS', 'coins'],
  ['WALLET_FROZEN', 'frozen'],
  ['COIN_LOT_REVIEW_REQUIRED', 'frozen'],
  ['OFFER_NOT_FOUND', 'missing'],
  ['AUTO_RENT_OFFER_MISSING', 'missing'],
])

/**
 * Returns the reason for an error code. An unknown code counts as `network`, because only the text for that
 * reason says that coins may have been spent.
 */
export function autoRentReasonForCode(code: string | null | undefined): AutoRentReason {
  const reason = CODES.get(code ?? '')
  if (reason) return reason
  return code?.startsWith('OFFER_') ? 'offer' : 'network'
}

/**
 * Returns the statement that a failed rental has charged no coins or, for `network`, that this is not known.
 */
export const autoRentNotCharged = (locale: UiLocale, reason: AutoRentReason): string =>
  COIN_ERROR_COPY[reason === 'network' ? 'AUTO_RENT_UNCONFIRMED' : 'AUTO_RENT_NOT_CHARGED'][locale]

const REASON_COPY: Readonly<Record<AutoRentReason, keyof typeof COIN_ERROR_COPY>> = {
  coins: 'INSUFFICIENT_COINS',
  frozen: 'WALLET_FROZEN',
  offer: 'AUTO_RENT_OFFER_CHANGED',
  missing: 'AUTO_RENT_OFFER_MISSING',
  network: 'AUTO_RENT_CONNECTION',
  off: 'AUTO_RENT_TURNED_OFF',
}

export const autoRentReasonCopy = (reason: AutoRentReason, locale: UiLocale): string =>
  COIN_ERROR_COPY[REASON_COPY[reason]][locale]
