import type { MetadataTranslationCandidate } from '@/contract/channels'
import type { TextLanguage } from '@/contract/languages'
import type { Phrase } from '../phrase'
import { FIELD_LABELS } from '../studio/fieldLabels'

/** The texts of a channel, a work, an episode or a video that have translations. */
export type MetadataField = 'name' | 'bio' | 'title' | 'synopsis' | 'description'

/** The pictures that may differ by language. */
export type MetadataPictureField = 'posterAssetId' | 'heroAssetId' | 'thumbnailAssetId'

interface FieldShape {
  label: Phrase
  maxLength: number
  multiline: boolean
}

export const METADATA_FIELDS: Readonly<Record<MetadataField, FieldShape>> = {
  name: {
    label: {
      en: 'Channel name',
      ko: '채널 이름',
      ja: 'チャンネル名',
      'zh-Hant': '頻道名稱',
      'zh-Hans': '频道名称',
      pt: 'Nome do canal',
      es: 'Nombre del canal',
    },
    maxLength: 100,
    multiline: false,
  },
  bio: {
    label: {
      en: 'About',
      ko: '소개',
      ja: '紹介',
      'zh-Hant': '簡介',
      'zh-Hans': '简介',
      pt: 'Sobre',
      es: 'Acerca de',
    },
    maxLength: 2000,
    multiline: true,
  },
  title: {
    label: FIELD_LABELS.title,
    maxLength: 200,
    multiline: false,
  },
  synopsis: {
    label: FIELD_LABELS.synopsis,
    maxLength: 20_000,
    multiline: true,
  },
  description: {
    label: {
      en: 'Description',
      ko: '설명',
      ja: '説明',
      'zh-Hant': '說明',
      'zh-Hans': '说明',
      pt: 'Descrição',
      es: 'Descripción',
    },
    maxLength: 20_000,
    multiline: true,
  },
}

export const METADATA_PICTURE_LABELS: Readonly<Record<MetadataPictureField, Phrase>> = {
  posterAssetId: {
    en: 'Poster · 2:3',
    ko: '포스터 · 2:3',
    ja: 'ポスター · 2:3',
    'zh-Hant': '海報 · 2:3',
    'zh-Hans': '海报 · 2:3',
    pt: 'Pôster · 2:3',
    es: 'Póster · 2:3',
  },
  heroAssetId: {
    en: 'Wide cover · 16:9',
    ko: '가로 이미지 · 16:9',
    ja: '横長カバー · 16:9',
    'zh-Hant': '橫式封面 · 16:9',
    'zh-Hans': '横版封面 · 16:9',
    pt: 'Capa horizontal · 16:9',
    es: 'Portada horizontal · 16:9',
  },
  thumbnailAssetId: FIELD_LABELS.thumbnailAssetId,
}

type Texts = Readonly<Record<string, string>>
export type Translations = Readonly<Partial<Record<TextLanguage, Texts>>>

/**
 * Returns the translations with `texts` added to those in `language`. Fields without a text in this language
 * get an empty text.
 */
export const withTranslation = (
  translations: Translations | undefined,
  language: TextLanguage,
  fields: readonly MetadataField[],
  texts: Texts,
): Translations => ({
  ...translations,
  [language]: {
    ...Object.fromEntries(fields.map(field => [field, ''])),
    ...translations?.[language],
    ...texts,
  },
})

/** Returns the texts of an automatic translation for the given fields of a form. */
export const translationCandidateTexts = (
  { fields }: Pick<MetadataTranslationCandidate, 'fields'>,
  formFields: readonly MetadataField[],
): Record<string, string> =>
  Object.fromEntries(
    formFields.flatMap(field => {
      const text = fields?.[field]
      return typeof text === 'string' ? [[field, text]] : []
    }),
  )
