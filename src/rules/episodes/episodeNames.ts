import { formatNumber } from '@/copy/format'
import { say, type ExtraLocaleTexts } from '@/copy/inline'
import type { UiLocale } from '@/copy/locales'
import type { SpecialKind } from '@/contract/envelope'
import { phrase, type Phrase } from '../phrase'

/** A text in all languages of the app. Spread it into the arguments of `say`. */
export type TextInEveryLanguage = readonly [en: string, ko: string, ja: string, others: ExtraLocaleTexts]

type ContentTerm = 'episodes' | 'main' | 'trailer' | 'specials' | 'shorts' | 'community' | 'feed'

export const CONTENT_TERMS: Readonly<Record<ContentTerm, TextInEveryLanguage>> = {
  episodes: [
    'Episodes',
    '에피소드',
    'エピソード',
    { 'zh-Hant': '集數', 'zh-Hans': '集数', pt: 'Episódios', es: 'Episodios' },
  ],
  main: ['Main', '본편', '本編', { 'zh-Hant': '正片', 'zh-Hans': '正片', pt: 'Principal', es: 'Principal' }],
  trailer: [
    'Trailer',
    '예고편',
    '予告編',
    { 'zh-Hant': '預告片', 'zh-Hans': '预告片', pt: 'Trailer', es: 'Tráiler' },
  ],
  specials: [
    'Specials',
    '스페셜',
    'スペシャル',
    { 'zh-Hant': '特輯', 'zh-Hans': '特辑', pt: 'Especiais', es: 'Especiales' },
  ],
  shorts: [
    'Shorts',
    'Shorts',
    'ショート',
    { 'zh-Hant': '短片', 'zh-Hans': '短片', pt: 'Shorts', es: 'Shorts' },
  ],
  community: [
    'Community',
    '커뮤니티',
    'コミュニティ',
    { 'zh-Hant': '社群', 'zh-Hans': '社区', pt: 'Comunidade', es: 'Comunidad' },
  ],
  feed: ['Feed', '피드', 'フィード', { 'zh-Hant': '動態', 'zh-Hans': '动态', pt: 'Feed', es: 'Feed' }],
}

export const contentTerm = (term: ContentTerm, locale: UiLocale): string =>
  say(locale, ...CONTENT_TERMS[term])

/** The kinds of specials, in the order in which the studio lists them. */
export const SPECIAL_KINDS: readonly SpecialKind[] = ['BEHIND', 'OFF_RECORD', 'SIDE_STORY']

const KIND_WORDS: Readonly<Record<SpecialKind, TextInEveryLanguage>> = {
  BEHIND: [
    'Behind the scenes',
    '비하인드',
    'ビハインド',
    { 'zh-Hant': '幕後花絮', 'zh-Hans': '幕后花絮', pt: 'Bastidores', es: 'Detrás de cámaras' },
  ],
  OFF_RECORD: [
    'Off the record',
    '오프레',
    'オフレコ',
    { 'zh-Hant': '幕後閒談', 'zh-Hans': '幕后闲谈', pt: 'Off the record', es: 'Extraoficial' },
  ],
  SIDE_STORY: [
    'Side story',
    '외전',
    '外伝',
    { 'zh-Hant': '外傳', 'zh-Hans': '外传', pt: 'História paralela', es: 'Historia paralela' },
  ],
}

export const specialKindWords = (kind: SpecialKind): TextInEveryLanguage => KIND_WORDS[kind]

export const specialKindLabel = (kind: SpecialKind, locale: UiLocale): string =>
  say(locale, ...specialKindWords(kind))

const UNRELEASED: Phrase = {
  en: 'Unreleased episode',
  ko: '공개 전 에피소드',
  ja: '未公開のエピソード',
  'zh-Hant': '尚未公開的集數',
  'zh-Hans': '尚未公开的集数',
  pt: 'Episódio não lançado',
  es: 'Episodio sin estrenar',
}

const NUMBERED: Phrase = {
  en: 'Episode {n}',
  ko: '{n}화',
  ja: '第{n}話',
  'zh-Hant': '第 {n} 集',
  'zh-Hans': '第 {n} 集',
  pt: 'Episódio {n}',
  es: 'Episodio {n}',
}

/** Returns an episode's name. Number 0 is the trailer, and a negative number is an unreleased episode. */
export function episodeLabel(number: number, locale: UiLocale): string {
  if (number === 0) return contentTerm('trailer', locale)
  return number < 0
    ? phrase(UNRELEASED, locale)
    : phrase(NUMBERED, locale, { n: formatNumber(number, locale) })
}

/**
 * Returns an episode's name for use within a sentence, where Spanish and Portuguese write it in lower case.
 */
export const nameInSentence = (name: string, locale: UiLocale): string =>
  locale === 'es' || locale === 'pt' ? name.charAt(0).toLowerCase() + name.slice(1) : name
