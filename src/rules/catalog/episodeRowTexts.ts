import { metaLine } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { joinSentences } from '@/copy/joinSentences'
import type { Access } from '@/contract/works'
import { accessReasonText } from '@/rules/episodes/accessReasons'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'
import { phrase } from '@/rules/phrase'
import { nameInSentence } from '@/rules/episodes/episodeNames'
import { isWorkSpecial, numberedEpisodeTitle, watchItemLabel } from '@/rules/episodes/watchOrder'
import { watchListTag } from '@/rules/playback/watchListTag'
import type { EpisodeListItem } from './workSections'
import { workWords } from './workWords'

/** Whether the item is locked and the viewer can neither buy it nor unlock it by proving their age. */
const hasNoOffer = ({ state, purchaseAllowed, reason }: Access) =>
  state === 'LOCKED' && !purchaseAllowed && reason !== ADULT_VERIFICATION_REASON

/**
 * Returns the item's name for use in a sentence for screen readers. In Spanish and Portuguese, a name such as
 * "Episodio 3" then starts in lower case, but a custom title keeps its capital letter.
 */
function nameToSpeak(item: EpisodeListItem, label: string, locale: UiLocale) {
  const name = isWorkSpecial(item) ? item.title.trim() : numberedEpisodeTitle(item.number, item.title, locale)
  return !name || name.startsWith(label) ? nameInSentence(name || label, locale) : name
}

/**
 * Returns the texts that name an item. `label` is shown beside the title, such as "Episode 3". It is null
 * when the title is the same text.
 */
function namesOf(item: EpisodeListItem, locale: UiLocale) {
  const label = watchItemLabel(item, locale)
  const title = item.title.trim() || label
  return {
    title,
    label: title === label ? null : label,
    spoken: nameToSpeak(item, label, locale),
  }
}

interface Reader {
  locale: UiLocale
  /** True when signed in with a confirmed email address. */
  verified: boolean
  /** True while the work isn't published, so nothing is for sale yet. */
  draft: boolean
}

export function episodeRowTexts(item: EpisodeListItem, { locale, verified, draft }: Reader) {
  const { reason, priceCoins } = item.access
  const adultsOnly = reason === ADULT_VERIFICATION_REASON
  const stuck = hasNoOffer(item.access)
  const notes = [
    adultsOnly ? null : accessReasonText(reason, locale, item.releaseAt),
    stuck && verified && !draft ? message(locale, 'workCreator.noPurchaseOptionIsAvailable') : null,
  ]
  const { spoken, ...names } = namesOf(item, locale)
  const hint = stuck && !verified ? phrase(workWords.signInForOffers, locale) : null
  const note = joinSentences(...notes.filter(one => one !== null)) || null
  const watch = message(locale, 'workCreator.watchEpisode', { episode: spoken })
  return {
    ...names,
    /** The accessibility label of the row, including the texts beside the picture. */
    spoken: metaLine([
      watch,
      isWorkSpecial(item) && names.label,
      watchListTag(item.access, locale).label,
      hint,
      note,
    ]),
    /**
     * True when the row shows a tag with the item's price or access. An item that is only age-locked has a
     * mark on its picture instead.
     */
    tagged: !adultsOnly || !!priceCoins,
    description: item.description.trim() || null,
    hint,
    note,
  }
}
