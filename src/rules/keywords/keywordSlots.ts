import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '../phrase'
import { KEYWORD_LIMITS, type KeywordLimitName } from './keywords'

const SLOT_LABELS = {
  settingGroup: {
    en: 'Genre & setting',
    ko: '장르·배경',
    ja: 'ジャンル・舞台',
    'zh-Hant': '類型與背景',
    'zh-Hans': '类型与背景',
    pt: 'Gênero e cenário',
    es: 'Género y ambientación',
  },
  genre: {
    en: 'Genre',
    ko: '장르',
    ja: 'ジャンル',
    'zh-Hant': '類型',
    'zh-Hans': '类型',
    pt: 'Gênero',
    es: 'Género',
  },
  setting: {
    en: 'Setting',
    ko: '배경',
    ja: '舞台',
    'zh-Hant': '背景',
    'zh-Hans': '背景',
    pt: 'Cenário',
    es: 'Ambientación',
  },
  relation: {
    en: 'Relationship & mood',
    ko: '관계·분위기',
    ja: '関係・雰囲気',
    'zh-Hant': '關係與氛圍',
    'zh-Hans': '关系与氛围',
    pt: 'Relacionamento e clima',
    es: 'Relación y ambiente',
  },
  top: { en: 'Top', ko: '공', ja: '攻め', 'zh-Hant': '攻', 'zh-Hans': '攻', pt: 'Top', es: 'Top' },
  bottom: {
    en: 'Bottom',
    ko: '수',
    ja: '受け',
    'zh-Hant': '受',
    'zh-Hans': '受',
    pt: 'Bottom',
    es: 'Bottom',
  },
  other: {
    en: 'Other',
    ko: '기타',
    ja: 'その他',
    'zh-Hant': '其他',
    'zh-Hans': '其他',
    pt: 'Outro',
    es: 'Otro',
  },
} satisfies Record<string, Phrase>

type KeywordSlot = keyof typeof SLOT_LABELS

const BROWSE_LABELS: Readonly<Record<KeywordSlot, Phrase>> = {
  ...SLOT_LABELS,
  top: {
    en: 'Character (Top)',
    ko: '인물(공)',
    ja: '人物（攻め）',
    'zh-Hant': '角色（攻）',
    'zh-Hans': '角色（攻）',
    pt: 'Personagem (Top)',
    es: 'Personaje (Top)',
  },
  bottom: {
    en: 'Character (Bottom)',
    ko: '인물(수)',
    ja: '人物（受け）',
    'zh-Hant': '角色（受）',
    'zh-Hans': '角色（受）',
    pt: 'Personagem (Bottom)',
    es: 'Personaje (Bottom)',
  },
}

const labelIn = (slots: Readonly<Record<KeywordSlot, Phrase>>, slot: string, locale: UiLocale) =>
  Object.hasOwn(slots, slot) ? phrase(slots[slot as KeywordSlot], locale) : null

/** The heading of a keyword group on the page where creators choose keywords. Null for an unknown group. */
export function keywordSlotLabel(slot: KeywordSlot, locale: UiLocale): string
export function keywordSlotLabel(slot: string, locale: UiLocale): string | null
export function keywordSlotLabel(slot: string, locale: UiLocale): string | null {
  return labelIn(SLOT_LABELS, slot, locale)
}

/**
 * The heading of a keyword group on the pages where viewers browse, such as "Character (Top)". Null for an
 * unknown group.
 */
export function keywordBrowseLabel(slot: KeywordSlot, locale: UiLocale): string
export function keywordBrowseLabel(slot: string, locale: UiLocale): string | null
export function keywordBrowseLabel(slot: string, locale: UiLocale): string | null {
  return labelIn(BROWSE_LABELS, slot, locale)
}

const COUNT_TEXTS = {
  exact: {
    en: '{min}',
    ko: '{min}개',
    ja: '{min}個',
    'zh-Hant': '{min} 個',
    'zh-Hans': '{min} 个',
    pt: '{min}',
    es: '{min}',
  },
  upTo: {
    en: 'Up to {max}',
    ko: '최대 {max}개',
    ja: '最大{max}個',
    'zh-Hant': '最多 {max} 個',
    'zh-Hans': '最多 {max} 个',
    pt: 'Até {max}',
    es: 'Hasta {max}',
  },
  range: {
    en: '{min} to {max}',
    ko: '{min}~{max}개',
    ja: '{min}〜{max}個',
    'zh-Hant': '{min} 至 {max} 個',
    'zh-Hans': '{min} 至 {max} 个',
    pt: '{min} a {max}',
    es: '{min} a {max}',
  },
} satisfies Record<string, Phrase>

const RULE_TEXTS = {
  exact: {
    en: '{min} required',
    ko: '{min}개 필수',
    ja: '{min}個必須',
    'zh-Hant': '必選 {min} 個',
    'zh-Hans': '必选 {min} 个',
    pt: '{min} obrigatório{s}',
    es: '{min} obligatorio{s}',
  },
  optionalOne: {
    en: 'Optional · 1',
    ko: '선택 · 1개',
    ja: '任意・1個',
    'zh-Hant': '選填 · 1 個',
    'zh-Hans': '选填 · 1 个',
    pt: 'Opcional · 1',
    es: 'Opcional · 1',
  },
  optional: {
    en: 'Optional · up to {max}',
    ko: '선택 · 최대 {max}개',
    ja: '任意・最大{max}個',
    'zh-Hant': '選填 · 最多 {max} 個',
    'zh-Hans': '选填 · 最多 {max} 个',
    pt: 'Opcional · até {max}',
    es: 'Opcional · hasta {max}',
  },
} satisfies Record<string, Phrase>

export const keywordUpTo = (max: number, locale: UiLocale): string =>
  phrase(COUNT_TEXTS.upTo, locale, { max })

export function keywordCountLabel(key: KeywordLimitName, locale: UiLocale): string {
  const limit = KEYWORD_LIMITS[key]
  const form = limit.min === limit.max ? 'exact' : limit.min === 0 ? 'upTo' : 'range'
  return phrase(COUNT_TEXTS[form], locale, limit)
}

export function keywordRuleLabel(key: KeywordLimitName, locale: UiLocale): string {
  const limit: Readonly<{ min: number; max: number }> = KEYWORD_LIMITS[key]
  if (limit.min === limit.max)
    return phrase(RULE_TEXTS.exact, locale, { ...limit, s: limit.min === 1 ? '' : 's' })
  if (limit.min > 0) return keywordCountLabel(key, locale)
  return phrase(limit.max === 1 ? RULE_TEXTS.optionalOne : RULE_TEXTS.optional, locale, limit)
}
