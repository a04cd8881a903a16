import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '../phrase'
import { keywordSlotLabel } from './keywordSlots'
import {
  arrangeKeywords,
  FEATURED_KEYWORD_COUNT,
  KEYWORD_LIMITS,
  keywordGroupOf,
  sameKeyword,
  type KeywordGroup,
  type KeywordSelection,
} from './keywords'

export type KeywordRefusal =
  | Readonly<{ kind: 'group'; group: KeywordGroup; max: number }>
  | Readonly<{ kind: 'total' | 'featured'; max: number }>

type Refused = Readonly<{ ok: false; refusal: KeywordRefusal }>

type StarEdit = Readonly<{ ok: true; tags: string[]; starred: string[] }> | Refused

type KeywordEdit = Readonly<{ ok: true; genres: string[]; tags: string[]; starred: string[] }> | Refused

const refuse = (refusal: KeywordRefusal): Refused => ({ ok: false, refusal })

const inGroup = (tags: readonly string[], group: KeywordGroup) =>
  tags.filter(tag => keywordGroupOf(tag) === group)

const without = (tags: readonly string[], droppedTags: readonly string[]) =>
  tags.filter(tag => !droppedTags.includes(tag))

/** Adds a keyword, or removes it together with all its aliases. */
export function toggleKeyword(
  { genres, tags }: KeywordSelection,
  starred: readonly string[],
  keyword: string,
): KeywordEdit {
  const createEdit = (newTags: readonly string[], newStarred: string[]): KeywordEdit => ({
    ok: true,
    genres: [...genres],
    tags: arrangeKeywords(newTags, newStarred),
    starred: newStarred,
  })

  const remainingTags = tags.filter(tag => !sameKeyword(tag, keyword))
  const wasSelected = remainingTags.length < tags.length
  if (wasSelected) {
    const remainingStarred = starred.filter(tag => remainingTags.includes(tag))
    return createEdit(remainingTags, remainingStarred)
  }

  const group = keywordGroupOf(keyword)
  const isGroupFull = group !== 'other' && inGroup(tags, group).length >= KEYWORD_LIMITS[group].max
  if (isGroupFull && KEYWORD_LIMITS[group].max > 1)
    return refuse({ kind: 'group', group, max: KEYWORD_LIMITS[group].max })
  // In a group that allows one keyword, such as the story's setting, the new keyword replaces the old one.
  const replacedTags = isGroupFull ? inGroup(tags, group) : []
  const keptTags = without(tags, replacedTags)
  const { max } = KEYWORD_LIMITS.total
  if (keptTags.length >= max) return refuse({ kind: 'total', max })
  return createEdit([...keptTags, keyword], without(starred, replacedTags))
}

/** Adds or removes the star of a selected keyword. Keywords with a star come first in `tags`. */
export function toggleStar(tags: readonly string[], starred: readonly string[], keyword: string): StarEdit {
  const stars = starred.filter(tag => tags.includes(tag))
  if (stars.includes(keyword)) {
    const remainingStars = without(stars, [keyword])
    // A keyword that loses its star moves to the end, because cards show only the first keywords.
    return {
      ok: true,
      tags: [...arrangeKeywords(without(tags, [keyword]), remainingStars), keyword],
      starred: remainingStars,
    }
  }
  const isSelected = tags.includes(keyword)
  const max = FEATURED_KEYWORD_COUNT
  if (isSelected && stars.length >= max) return refuse({ kind: 'featured', max })
  const newStars = isSelected ? [...stars, keyword] : stars
  return { ok: true, tags: arrangeKeywords(tags, newStars), starred: newStars }
}

/** A work has one genre: choosing another replaces it, choosing it again removes it. */
export const chooseGenre = ({ genres }: KeywordSelection, genre: string): string[] =>
  genres.includes(genre) ? genres.filter(other => other !== genre) : [genre]

const GAP_TEXTS = {
  genre: {
    en: 'Genre',
    ko: '장르',
    ja: 'ジャンル',
    'zh-Hant': '類型',
    'zh-Hans': '类型',
    pt: 'Gênero',
    es: 'Género',
  },
  relation: {
    en: 'Relationship & mood keyword',
    ko: '관계·분위기 키워드',
    ja: '関係・雰囲気のキーワード',
    'zh-Hant': '關係與氛圍關鍵字',
    'zh-Hans': '关系与氛围关键词',
    pt: 'Palavra-chave de relacionamento e clima',
    es: 'Palabra clave de relación y ambiente',
  },
  total: {
    en: '{min} keywords',
    ko: '키워드 {min}개',
    ja: 'キーワード{min}個',
    'zh-Hant': '{min} 個關鍵字',
    'zh-Hans': '{min} 个关键词',
    pt: '{min} palavras-chave',
    es: '{min} palabras clave',
  },
} satisfies Record<string, Phrase>

/** Returns what the creator still has to choose, as texts. */
export function keywordGaps({ genres, tags }: KeywordSelection, locale: UiLocale): string[] {
  const counts = { genre: genres.length, relation: inGroup(tags, 'relation').length, total: tags.length }
  return (['genre', 'relation', 'total'] as const)
    .filter(key => counts[key] < KEYWORD_LIMITS[key].min)
    .map(key => phrase(GAP_TEXTS[key], locale, KEYWORD_LIMITS[key]))
}

const REFUSAL_TEXTS: Readonly<Record<KeywordRefusal['kind'], Phrase>> = {
  featured: {
    en: 'Cards show {max} featured keywords. Unstar one first.',
    ko: '대표 키워드는 {max}개예요. 먼저 다른 별표를 빼 주세요.',
    ja: '代表キーワードは{max}個です。先に別の星を外してください。',
    'zh-Hant': '主打關鍵字最多 {max} 個。請先取消另一個星號。',
    'zh-Hans': '主打关键词最多 {max} 个。请先取消另一个星标。',
    pt: 'Os cartões mostram {max} palavras-chave em destaque. Remova primeiro uma estrela.',
    es: 'Las tarjetas muestran {max} palabras clave destacadas. Quita primero una estrella.',
  },
  total: {
    en: 'You can pick up to {max} keywords.',
    ko: '키워드는 {max}개까지 고를 수 있어요.',
    ja: 'キーワードは{max}個まで選べます。',
    'zh-Hant': '最多可選 {max} 個關鍵字。',
    'zh-Hans': '最多可选 {max} 个关键词。',
    pt: 'Você pode escolher até {max} palavras-chave.',
    es: 'Puedes elegir hasta {max} palabras clave.',
  },
  group: {
    en: 'You can pick up to {max} {label} keywords.',
    ko: '{label} 키워드는 {max}개까지 고를 수 있어요.',
    ja: '{label}のキーワードは{max}個まで選べます。',
    'zh-Hant': '「{label}」最多可選 {max} 個關鍵字。',
    'zh-Hans': '“{label}”最多可选 {max} 个关键词。',
    pt: 'Você pode escolher até {max} palavras-chave de {label}.',
    es: 'Puedes elegir hasta {max} palabras clave de {label}.',
  },
}

export function keywordRefusalText(refusal: KeywordRefusal, locale: UiLocale): string {
  const label = refusal.kind === 'group' ? keywordSlotLabel(refusal.group, locale) : ''
  return phrase(REFUSAL_TEXTS[refusal.kind], locale, { max: refusal.max, label })
}
