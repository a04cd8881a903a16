import { isCoreUiLocale } from './locales'
import { uiLocaleForTag, uiLocaleFromAcceptLanguage } from './uiLocaleForTag'

test.each([
  ['zh-HK zh_TW zh-Hant-CN', 'zh-Hant'],
  ['zh zh-CN zh-SG zh-Hans-TW zh-x-tw', 'zh-Hans'],
  ['EN_us en-GB', 'en'],
  ['in in-ID', 'id'],
  ['pt-PT', 'pt'],
  ['zh-Latn nb-NO en- x', null],
])('the language tags "%s" select the app language %s', (tags, locale) => {
  expect(tags.split(' ').map(uiLocaleForTag)).toEqual(tags.split(' ').map(() => locale))
  expect(uiLocaleForTag('')).toBeNull()
})

test.each([
  ['ja,en;q=0.8', 'ja'],
  ['en;q=0.5, ko;q=0.5', 'en'],
  ['en;q=0.5, nb, ko;q=0.9', 'ko'],
  ['ko;q=0, en', 'en'],
  ['ko;q=1.5, ja;q=0.1', 'ja'],
  ['ko;q=0.5;q=0.9, ja;q=0.1', 'ja'],
  ['ko;level=1, en;q=0.9', 'ko'],
  ['ko;Q = 0.5, en;q=0.4', 'ko'],
  ['en;q', null],
  ['*', null],
  [undefined, null],
  [`${'nb,'.repeat(31)}ko`, 'ko'],
  [`${'nb,'.repeat(32)}ko`, null],
])('the Accept-Language header %s selects %s', (header, locale) => {
  expect(uiLocaleFromAcceptLanguage(header)).toBe(locale)
})

test('skips a language that the caller does not offer', () => {
  expect(uiLocaleFromAcceptLanguage('de-DE, pt;q=0.5', isCoreUiLocale)).toBe('pt')
})
