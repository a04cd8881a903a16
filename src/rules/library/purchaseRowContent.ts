import type { CoinPurchase } from '@/contract/commerce'
import type { LibraryActivity } from '@/contract/library'
import { formatCount, formatDate } from '@/copy/format'
import { formatMoney } from '@/copy/labels'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { episodeNumbersLabel, purchaseDisplayTitle } from '../episodes/episodeTitles'
import { phrase } from '../phrase'
import { rentalStatus } from '../rentals/rentalStatus'
import { coinsLabel } from '../wallet/coinsLabel'
import { libraryWords, PURCHASED_EPISODES } from './libraryWords'

const KIND_LABELS = { EPISODE: null, WORK_PASS: libraryWords.legacyPass, LEGACY: libraryWords.cashPurchase }

/** Returns the texts of an entry in the purchase history, and the path of its details. */
export function purchaseRowContent(row: LibraryActivity, locale: UiLocale) {
  const { id, kind, coins, amountMinor, currency, episodeCount } = row
  const isThanks = kind === 'THANKS'
  const detailsPage = isThanks ? 'thanks' : kind === 'LEGACY' ? 'checkout' : 'purchases'
  const money = amountMinor !== null && currency !== null && formatMoney({ amountMinor, currency }, locale)
  const kindLabel = isThanks ? null : KIND_LABELS[kind]
  return {
    /** "Thanks" is the same word in all languages. */
    eyebrow: isThanks ? 'Thanks' : kindLabel && phrase(kindLabel, locale),
    title: purchaseDisplayTitle(row, locale),
    /**
     * True for episodes that were bought with coins. The row then shows `purchaseAccessTexts` instead of
     * `title`.
     */
    opensEpisodes: kind === 'EPISODE' || kind === 'WORK_PASS',
    note: isThanks
      ? phrase(libraryWords.noViewingRights, locale)
      : episodeCount !== 1 && formatCount(episodeCount, PURCHASED_EPISODES, locale),
    amount: coins === null ? money || '' : coinsLabel(coins, locale),
    href: `/${detailsPage}/${encodeURIComponent(id)}`,
    details: phrase(isThanks ? libraryWords.thanksDetails : libraryWords.purchaseDetails, locale),
  }
}

/**
 * Returns what was bought and how long it can be watched. While `order` is null, returns only the title. The
 * row shows the status, such as "Refunded", beside these texts.
 */
export function purchaseAccessTexts(
  row: LibraryActivity,
  order: CoinPurchase | null,
  locale: UiLocale,
): string[] {
  const title = purchaseDisplayTitle(row, locale)
  if (!order) return [title]
  const { accessMode, originalAccessMode, ownershipConvertedAt, status } = order
  const rentedFirst = originalAccessMode === 'RENTAL'
  const episodes = rentedFirst ? episodeNumbersLabel(row.episodeNumbers ?? [], locale) : ''
  // A converted rental names its episodes, as in "Own Episode 4". Other owned purchases are just "Owned".
  const ownedLabel = episodes
    ? message(locale, 'ownership.title', { title: episodes })
    : message(locale, 'ownership.label')
  const lines = [accessMode === 'OWNED' ? ownedLabel : title]
  if (status !== 'PAID') return lines
  lines.push(rentalStatus(order, locale))
  if (rentedFirst && ownershipConvertedAt) {
    lines.push(message(locale, 'ownership.converted', { date: formatDate(ownershipConvertedAt, locale) }))
  }
  return lines
}
