import { hasKeyword } from '@/rules/catalog/keywordRows'
import { genreLabel } from '@/rules/catalog/genres'
import { keywordLabel } from '@/rules/keywords/keywords'
import type { SampleSeries } from '../content/types'
import type { StoredChannel } from './storedChannels'
import type { Reader } from './reader'
import { channelOf } from './works'

/** Removes case, spaces and punctuation, so that "@lantern-row" matches "Lantern Row". */
const normalize = (text: string) =>
  text
    .normalize('NFKC')
    .toLowerCase()
    .replace(/[^\p{L}\p{N}]+/gu, '')

/**
 * True when the texts together contain every word of the search. A search for punctuation alone finds
 * nothing.
 */
function containsAllWords(texts: string[], search: string) {
  if (!search.trim()) return true
  const words = search.split(/\s+/).map(normalize).filter(Boolean)
  const normalizedTexts = texts.map(normalize)
  return words.length > 0 && words.every(word => normalizedTexts.some(text => text.includes(word)))
}

type NamedChannel = Pick<StoredChannel, 'name' | 'slug' | 'translations'>

const channelTexts = ({ name, slug, translations = {} }: NamedChannel) => [
  name.en,
  name.ko,
  slug,
  ...Object.values(translations).map(translation => translation.name),
]

export const channelMatches = (channel: NamedChannel, search: string) =>
  containsAllWords(channelTexts(channel), search)

export const titleMatches = ({ title }: SampleSeries, search: string) =>
  containsAllWords([title.en, title.ko], search)

/** Searches title, keywords, genres and channel, in English, Korean and the reader's language. */
export function seriesMatches(reader: Reader, series: SampleSeries, search: string) {
  const { title, tags, genres } = series
  const languages = ['en', 'ko', reader.locale] as const
  const labels = languages.flatMap(language => [
    ...tags.map(tag => keywordLabel(tag, language)),
    ...genres.map(genre => genreLabel(genre, language)),
  ])
  return containsAllWords([title.en, title.ko, ...labels, ...channelTexts(channelOf(reader, series))], search)
}

/** `keywords` combines keywords: "a|b,c" finds series that have c and also a or b. */
export const hasTags = ({ tags }: SampleSeries, keywords: string) =>
  keywords.split(',').every(alternatives => alternatives.split('|').some(word => hasKeyword(tags, word)))
