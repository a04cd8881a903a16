import type { CountForms } from '@/copy/format'

export const LIKE_COUNT_FORMS: CountForms = {
  en: ['{n} like', '{n} likes'],
  ko: '좋아요 {n}개',
  ja: 'いいね{n}件',
  'zh-Hant': '{n} 個讚',
  'zh-Hans': '{n} 个赞',
  pt: ['{n} curtida', '{n} curtidas'],
  es: ['{n} me gusta', '{n} me gusta'],
}
