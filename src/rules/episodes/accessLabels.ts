import { formatNumber } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message, type PlainMessageKey } from '@/copy/message'
import type { AccessState } from '@/contract/envelope'
import type { Access } from '@/contract/works'
import { ADULT_VERIFICATION_REASON } from '../auth/ageRules'
import { coinsLabel } from '../wallet/coinsLabel'

/** The access reason of viewers who may watch only as members of the channel's team. */
export const CHANNEL_TEAM_ACCESS_REASON = 'CHANNEL_TEAM'

type LabelledAccess = Readonly<
  Pick<Access, 'state'> & Partial<Pick<Access, 'reason' | 'priceCoins' | 'accessMode'>>
>

/**
 * Returns the access state for labels. A channel's team can watch locked episodes, but sees them labelled as
 * locked, like other viewers.
 */
export const labelState = ({ state, reason }: Pick<LabelledAccess, 'state' | 'reason'>): AccessState =>
  state === 'ENTITLED' && reason === CHANNEL_TEAM_ACCESS_REASON ? 'LOCKED' : state

export type AccessTagKind =
  'free' | 'age' | 'price' | 'paid' | 'rented' | 'youtube' | 'comingSoon' | 'pending' | 'unavailable'

export type AccessTag = Readonly<{
  kind: AccessTagKind
  label: string
  /** The price in coins, without a unit. Null if the label is not a price. */
  amount: string | null
  /** The word before a price, such as "Rent", or null. */
  mode: string | null
}>

function priceTag(coins: number, accessMode: Access['accessMode'], locale: UiLocale): AccessTag {
  const mode = accessMode
    ? message(locale, accessMode === 'OWNED' ? 'accessPrice.owned' : 'accessPrice.rental')
    : null
  const price = coinsLabel(coins, locale)
  return {
    kind: 'price',
    label: mode === null ? price : `${mode} · ${price}`,
    amount: formatNumber(coins, locale),
    mode,
  }
}

/** Returns the short label for the viewer's access to an episode, such as its price. */
export function accessTag(access: LabelledAccess | null | undefined, locale: UiLocale): AccessTag {
  const tag = (kind: AccessTagKind, key: PlainMessageKey): AccessTag => ({
    kind,
    label: message(locale, key),
    amount: null,
    mode: null,
  })
  // Videos without access data, such as specials outside the episode list, cost no coins.
  if (!access) return tag('free', 'attendance.resumeFree')
  const { reason, priceCoins, accessMode } = access
  if (reason === ADULT_VERIFICATION_REASON) return tag('age', 'adultVerification.title')
  switch (labelState(access)) {
    case 'FREE':
      return tag('free', 'attendance.resumeFree')
    case 'LOCKED':
      return priceCoins ? priceTag(priceCoins, accessMode, locale) : tag('paid', 'accessTag.paid')
    case 'ENTITLED':
      return tag('rented', accessMode === 'OWNED' ? 'accessPrice.ownedHeld' : 'attendance.resumeOwned')
    case 'YOUTUBE':
      return { kind: 'youtube', label: 'YouTube', amount: null, mode: null }
    case 'COMING_SOON':
      return tag('comingSoon', 'accessTag.comingSoon')
    case 'TBD':
      return tag('pending', 'accessTag.distributionPending')
    default:
      return tag('unavailable', 'accessTag.unavailable')
  }
}

export const accessTagLabel = (access: LabelledAccess | null | undefined, locale: UiLocale): string =>
  accessTag(access, locale).label

export const isUpcomingAccess = (state: AccessState): boolean =>
  state === 'TBD' || state === 'COMING_SOON' || state === 'UNAVAILABLE'
