import { formatNumber, type CountForms } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import type { LibraryActivity } from '@/contract/library'
import type { SpecialKind } from '@/contract/envelope'
import type { Offer } from '@/contract/works'
import { contentTerm, episodeLabel, nameInSentence, specialKindLabel } from './episodeNames'
import { phrase, type Phrase } from '../phrase'

const LIST: Phrase = {
  en: 'Episodes {numbers}',
  ko: '{numbers}화',
  ja: '第{numbers}話',
  'zh-Hant': '第 {numbers} 集',
  'zh-Hans': '第 {numbers} 集',
  pt: 'Episódios {numbers}',
  es: 'Episodios {numbers}',
}

const JOINER: Phrase = { en: ', ', ko: '·', ja: '・', 'zh-Hant': '、', 'zh-Hans': '、', pt: ', ', es: ', ' }

/**
 * Returns one name for several episodes, such as "Trailer, Episodes 1, 2". The trailer, which has the number
 * 0, always comes first.
 */
export function episodeNumbersLabel(numbers: readonly number[], locale: UiLocale): string {
  const [first, ...others] = numbers
  if (first === undefined) return ''
  if (others.length === 0) return episodeLabel(first, locale)
  const joiner = phrase(JOINER, locale)
  const withoutTrailer = numbers.filter(n => n !== 0)
  const hasTrailer = withoutTrailer.length < numbers.length
  if (hasTrailer) {
    const names = [contentTerm('trailer', locale), episodeNumbersLabel(withoutTrailer, locale)]
    return names.filter(Boolean).join(joiner)
  }
  return phrase(LIST, locale, { numbers: numbers.map(n => formatNumber(n, locale)).join(joiner) })
}

type ContinueItem = Readonly<{ specialKind?: SpecialKind | null; episodeNumber?: number | null }>

/**
 * Returns the name of an unfinished video. One with neither a kind nor a number is named like the trailer.
 */
export const continueItemLabel = ({ specialKind, episodeNumber }: ContinueItem, locale: UiLocale): string =>
  specialKind ? specialKindLabel(specialKind, locale) : episodeLabel(episodeNumber ?? 0, locale)

const RENT: Phrase = {
  en: 'Rent {episode}',
  ko: '{episode} 대여',
  ja: '{episode}をレンタル',
  'zh-Hant': '租借{episode}',
  'zh-Hans': '租借{episode}',
  pt: 'Alugar {episode}',
  es: 'Alquilar {episode}',
}

const rentalTitle = (number: number, locale: UiLocale) =>
  phrase(RENT, locale, { episode: nameInSentence(episodeLabel(number, locale), locale) })

type TitledOffer = Readonly<Pick<Offer, 'unit' | 'episodeIds' | 'title'>>
type NumberOf = (episodeId: string) => number | null | undefined

/** Returns the episode's number if the offer has exactly one episode, otherwise null. */
function offeredNumber({ unit, episodeIds }: TitledOffer, numberOf: NumberOf): number | null {
  const [id, ...others] = episodeIds
  return unit === 'EPISODE' && id !== undefined && others.length === 0 ? (numberOf(id) ?? null) : null
}

/**
 * Titles an offer of one episode by its number, such as "Rent Episode 3". Other offers keep the service's
 * title.
 */
export function offerDisplayTitle(offer: TitledOffer, numberOf: NumberOf, locale: UiLocale): string {
  const number = offeredNumber(offer, numberOf)
  return number === null ? offer.title : rentalTitle(number, locale)
}

/** Returns what an offer sells, such as "Episode 3". Unlike `offerDisplayTitle`, the text has no verb. */
export function offeredItemName(offer: TitledOffer, numberOf: NumberOf, locale: UiLocale): string {
  const number = offeredNumber(offer, numberOf)
  return number === null ? offer.title : episodeLabel(number, locale)
}

export function purchaseDisplayTitle(
  { episodeNumbers = [], title }: Readonly<Pick<LibraryActivity, 'episodeNumbers' | 'title'>>,
  locale: UiLocale,
): string {
  const [number, ...others] = episodeNumbers
  const isSingleEpisode =
    number !== undefined && others.length === 0 && Number.isInteger(number) && number >= 0
  return isSingleEpisode ? rentalTitle(number, locale) : title
}

export const episodeTotalLabel = (count: number, locale: UiLocale): string =>
  message(locale, Math.abs(count) === 1 ? 'workDetail.episodeTotalOne' : 'workDetail.episodeTotal', {
    n: formatNumber(count, locale),
  })

export const EPISODE_COUNT: CountForms = {
  en: ['{n} episode', '{n} episodes'],
  pt: ['{n} episódio', '{n} episódios'],
  es: ['{n} episodio', '{n} episodios'],
  ko: '에피소드 {n}개',
  ja: '{n}話',
  'zh-Hant': '{n} 集',
  'zh-Hans': '{n} 集',
}
