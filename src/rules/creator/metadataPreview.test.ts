import type { MetadataTranslationCandidate } from '@/contract/channels'
import type { TextLanguage } from '@/contract/languages'
import { detectedMetadataLanguage, metadataPreview, type AutoTranslationPolicy } from './metadataPreview'

const candidate = (
  locale: TextLanguage,
  sourceLanguage: TextLanguage | null,
  title = '',
  status: MetadataTranslationCandidate['status'] = 'DONE',
): MetadataTranslationCandidate => ({
  subjectType: 'WORK',
  subjectId: 'w1',
  locale,
  sourceLanguage,
  status,
  fields: { title },
  sourceHash: 'h',
})

test.each([
  [[candidate('en', 'ko'), candidate('ja', 'ko')], 'ko'],
  [[candidate('ja', 'ko'), candidate('ja', 'en')], null],
  [[candidate('en', null), candidate('ja', 'ko'), candidate('ko', 'en', '', 'PENDING')], 'ko'],
  [[], null],
  [undefined, null],
])(
  'case %#: detects the language that all finished translations were made from, or none',
  (candidates, language) => {
    expect(detectedMetadataLanguage(candidates)).toBe(language)
  },
)

const AUTOMATIC: AutoTranslationPolicy = {
  autoTranslateMetadata: true,
  reviewAutoMetadataTranslations: false,
  published: true,
}
const english = { en: { title: ' Love ' } }
const translated = [candidate('ja', 'ko', '愛 '), candidate('en', 'ko', 'Automatic')]

test.each([
  [
    'a written translation before an automatic one',
    'ja',
    { ja: { title: ' 恋 ' }, ...english },
    AUTOMATIC,
    '恋',
  ],
  ['the automatic text for an empty field', 'ja', { ja: { title: ' ' }, ...english }, AUTOMATIC, '愛'],
  [
    'English while translations wait for a review',
    'ja',
    english,
    { ...AUTOMATIC, reviewAutoMetadataTranslations: true },
    'Love',
  ],
  ['English once the original has changed', 'ja', english, { ...AUTOMATIC, currentSource: false }, 'Love'],
  ['automatic English where nobody wrote any', 'es', {}, AUTOMATIC, 'Automatic'],
  ['the original where there is nothing else', 'en', {}, {}, '사랑'],
  ['the original in its own language', 'ko', { ko: { title: '다른 말' } }, AUTOMATIC, '사랑'],
] as const)('as the title of a work, viewers see %s', (_, language, translations, policy, title) => {
  const source = { title: '사랑', synopsis: undefined }
  expect(metadataPreview(source, 'ko', language, translations, translated, policy)).toEqual({
    title,
    synopsis: '',
  })
})
