import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '../phrase'

const LANGUAGES: ReadonlyMap<string, Phrase> = new Map([
  [
    'en',
    {
      en: 'English',
      ko: '영어',
      ja: '英語',
      'zh-Hant': '英文',
      'zh-Hans': '英语',
      pt: 'Inglês',
      es: 'Inglés',
    },
  ],
  [
    'ko',
    {
      en: 'Korean',
      ko: '한국어',
      ja: '韓国語',
      'zh-Hant': '韓文',
      'zh-Hans': '韩语',
      pt: 'Coreano',
      es: 'Coreano',
    },
  ],
  [
    'ja',
    {
      en: 'Japanese',
      ko: '일본어',
      ja: '日本語',
      'zh-Hant': '日文',
      'zh-Hans': '日语',
      pt: 'Japonês',
      es: 'Japonés',
    },
  ],
])

/** Returns null for all languages except English, Korean and Japanese. */
export function languageLabel(language: string, uiLocale: UiLocale): string | null {
  const name = LANGUAGES.get(language)
  return name ? phrase(name, uiLocale) : null
}
