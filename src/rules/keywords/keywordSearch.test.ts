import type { UiLocale } from '@/copy/locales'
import { KEYWORD_LABELS } from './keywordLabels'
import { resolveSearchKeyword, searchKeyword } from './keywordSearch'

test('finds each keyword by its label in every language', () => {
  for (const [keyword, labels] of KEYWORD_LABELS) {
    for (const label of Object.values(labels)) expect(searchKeyword(`#${label.toUpperCase()}`)).toBe(keyword)
  }
})

test.each([
  ['# East  asian HISTORICAL ', '동양풍'],
  ['#재회', '재회물'],
  ['#my   Tag', 'my Tag'],
  ['Reunion', ''],
  ['#', ''],
])('typing "%s" searches for the keyword "%s"', (text, keyword) => {
  expect(searchKeyword(text)).toBe(keyword)
})

test.each<[string, UiLocale, string[], string]>([
  ['Reunion', 'en', [], '재회물'],
  ['Reunion', 'de', [], '재회물'],
  ['Reunion', 'ja', [], 'Reunion'],
  ['Reunion', 'ko', [], 'Reunion'],
  ['#ENEMIES   to lovers', 'en', [], '혐관'],
  ['reunion', 'en', ['Reunion'], 'Reunion'],
  ['reunion', 'en', ['Reunion', 'reunion'], 'reunion'],
  ['재회', 'ko', ['재회'], '재회물'],
  ['Youth BL', 'en', [], '청게'],
  ['#재회', 'es', [], '재회물'],
  ['east asian historical', 'en', [], '동양풍'],
  ['my  Tag', 'en', [], 'my  Tag'],
  ['#', 'en', [''], ''],
])(
  'the search text "%s" in the language "%s", with the known tags %j, means the keyword "%s"',
  (text, locale, tags, keyword) => {
    expect(resolveSearchKeyword(text, locale, tags)).toBe(keyword)
  },
)
