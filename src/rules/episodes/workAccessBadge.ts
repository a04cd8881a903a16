import { formatCount, formatNumber, type CountForms } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import type { AccessState } from '@/contract/envelope'
import { episodeNumbersLabel } from './episodeTitles'
import { phrase, type Phrase } from '../phrase'

/**
 * Up to this number, free episodes are listed, as in "Episodes 1, 2 free". For more, the badge only says how
 * many are free.
 */
const MAX_NAMED = 3

const FREE_COUNT: Phrase = {
  en: '{n} free episodes',
  ko: '무료 에피소드 {n}개',
  ja: '無料{n}話',
  'zh-Hant': '{n} 集免費',
  'zh-Hans': '{n} 集免费',
  pt: '{n} episódios grátis',
  es: '{n} episodios gratis',
}

const FREE_LIST: Phrase = {
  en: '{list} free',
  ko: '{list} 무료',
  ja: '{list}無料',
  'zh-Hant': '{list}免費',
  'zh-Hans': '{list}免费',
  pt: '{list} grátis',
  es: '{list} gratis',
}

const PURCHASED: CountForms = {
  en: ['{n} purchased episode', '{n} purchased episodes'],
  pt: ['{n} episódio comprado', '{n} episódios comprados'],
  es: ['{n} episodio comprado', '{n} episodios comprados'],
  ko: '구매한 에피소드 {n}개',
  ja: '購入済み{n}話',
  'zh-Hant': '已購買 {n} 集',
  'zh-Hans': '已购买 {n} 集',
}

const ALL_PAID: Phrase = {
  en: 'All episodes paid',
  ko: '전 에피소드 유료',
  ja: '全話有料',
  'zh-Hant': '全部集數需付費',
  'zh-Hans': '全部集数需付费',
  pt: 'Todos os episódios são pagos',
  es: 'Todos los episodios son de pago',
}

type EpisodeAccess = Readonly<{ state: AccessState; number: number }>

export function workAccessSummary(items: readonly EpisodeAccess[]) {
  const count = (state: AccessState) => items.filter(item => item.state === state).length
  const freeNumbers = items.filter(item => item.state === 'FREE').map(item => item.number)
  return {
    free: freeNumbers.sort((a, b) => a - b),
    owned: count('ENTITLED'),
    locked: count('LOCKED'),
    total: items.length,
  }
}

/**
 * Summarizes the viewer's access to a work, such as "Episode 1 free · 2 purchased episodes". Null if there is
 * nothing to say.
 */
export function workAccessBadge(items: readonly EpisodeAccess[], locale: UiLocale): string | null {
  const { free, owned, locked } = workAccessSummary(items)
  const parts: string[] = []
  if (free.length > MAX_NAMED)
    parts.push(phrase(FREE_COUNT, locale, { n: formatNumber(free.length, locale) }))
  else if (free.length > 0) parts.push(phrase(FREE_LIST, locale, { list: episodeNumbersLabel(free, locale) }))
  if (owned > 0) parts.push(formatCount(owned, PURCHASED, locale))
  if (parts.length === 0 && locked > 0) parts.push(phrase(ALL_PAID, locale))
  return parts.join(' · ') || null
}
