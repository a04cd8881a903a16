import { metaLine } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { sentences } from '@/copy/sentences'
import type { Access } from '@/contract/works'
import { accessReasonText } from '@/rules/episodes/accessReasons'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'
import { phrase } from '@/rules/phrase'
import { nameInSentence } from '@/rules/episodes/episodeNames'
import { isWorkSpecial, numberedEpisodeTitle, watchItemLabel } from '@/rules/episodes/watchOrder'
import { listTag } from '@/rules/playback/listTag'
import type { ListItem } from './workSections'
import { workWords } from './workWords'

/** Locked, and nothing the viewer could do about it here. */
const hasNoOffer = ({ state, purchaseAllowed, reason }: Access) =>
  state === 'LOCKED' && !purchaseAllowed && reason !== ADULT_VERIFICATION_REASON

/** Its own title keeps the capital that somebody gave it. */
function nameToSpeak(item: ListItem, label: string, locale: UiLocale) {
  const name = isWorkSpecial(item) ? item.title.trim() : numberedEpisodeTitle(item.number, item.title, locale)
  return !name || name.startsWith(label) ? nameInSentence(name || label, locale) : name
}

/** Its number or kind stands beside the title, unless the title is just that. */
function namesOf(item: ListItem, locale: UiLocale) {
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
  /** Signed in, with an address that was confirmed. */
  verified: boolean
  /** The work is not published, so nothing is for sale yet. */
  draft: boolean
}

/** What a row of the list of episodes says. */
export function episodeRowTexts(item: ListItem, { locale, verified, draft }: Reader) {
  const { reason, priceCoins } = item.access
  const adultsOnly = reason === ADULT_VERIFICATION_REASON
  const stuck = hasNoOffer(item.access)
  const notes = [
    adultsOnly ? null : accessReasonText(reason, locale, item.releaseAt),
    stuck && verified && !draft ? message(locale, 'workCreator.noPurchaseOptionIsAvailable') : null,
  ]
  const { spoken, ...names } = namesOf(item, locale)
  const hint = stuck && !verified ? phrase(workWords.signInForOffers, locale) : null
  const note = sentences(...notes.filter(one => one !== null)) || null
  const watch = message(locale, 'workCreator.watchEpisode', { episode: spoken })
  return {
    ...names,
    /** With what is written beside the picture, which nobody hears by itself. */
    spoken: metaLine([
      watch,
      isWorkSpecial(item) && names.label,
      listTag(item.access, locale).label,
      hint,
      note,
    ]),
    /** The age mark on the picture says the same already. */
    tagged: !adultsOnly || !!priceCoins,
    description: item.description.trim() || null,
    hint,
    note,
  }
}
