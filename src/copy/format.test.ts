import {
  formatCompactCount,
  formatCount,
  formatDate,
  metaLine,
  noBreakSeparators,
  relativeTimeAgo,
  viewCountLabel,
} from './format'
import { everyLocale, localeTag, say } from './inline'
import type { UiLocale } from './locales'

test('uses the English text for a locale that has no text of its own', () => {
  const others = { ko: 'unread', es: 'Hola', pt: '' }
  const texts = everyLocale('Hi', '안녕', 'やあ', others)
  expect([texts.ko, texts.ja, texts.es, texts.pt, texts['zh-Hant'], texts.sv]).toEqual([
    '안녕',
    'やあ',
    'Hola',
    '',
    'Hi',
    'Hi',
  ])
  expect(say('ko', 'Hi', '안녕', 'やあ', others)).toBe('안녕')
  expect(localeTag('constructor')).toBe('en-US')
})

test.each<[UiLocale, [number, string][]]>([
  [
    'en',
    [
      [-5, '0'],
      [999, '999'],
      [1_050, '1K'],
      [1_100, '1.1K'],
      [123_456, '123K'],
      [999_999, '999K'],
      [1_234_567, '1.2M'],
      [2_000_000_000, '2B'],
    ],
  ],
  [
    'ko',
    [
      [1_500, '1.5천'],
      [12_345, '1.2만'],
      [12_345_678, '1234만'],
      [123_456_789, '1.2억'],
    ],
  ],
  [
    'ja',
    [
      [9_999, '9,999'],
      [10_000, '1万'],
    ],
  ],
  ['pt', [[1_500, '1,5K']]],
  ['es', [[1_500, '1.5K']]],
])('rounds compact counts in %s down, never up', (locale, counts) => {
  expect(counts.map(([n]) => formatCompactCount(n, locale))).toEqual(counts.map(([, text]) => text))
})

test('a language that the app is not translated into gets English words, but its own number format', () => {
  const forms = {
    en: ['{n} tip', '{n} tips'],
    es: ['{n} propina', '{n} propinas'],
    ko: '후원 {n}개',
  } as const
  const count = (n: number, locale: UiLocale) => formatCount(n, forms, locale)
  expect([count(1, 'de'), count(-1, 'en'), count(1234, 'de')]).toEqual(['1 tip', '-1 tip', '1.234 tips'])
  expect([count(1, 'es'), count(1, 'ko'), count(2, 'pt')]).toEqual(['1 propina', '후원 1개', '2 tips'])
})

test.each([
  [-3, 'just now'],
  [0.4, 'just now'],
  [0.5, '1 minute ago'],
  [59.4, '59 minutes ago'],
  [59.5, '1 hour ago'],
  [89, '1 hour ago'],
  [90, '2 hours ago'],
  [1439, '24 hours ago'],
  [1440, 'yesterday'],
  [2159, 'yesterday'],
  [2160, '2 days ago'],
])('a time %d minutes ago is shown as "%s"', (minutes, text) => {
  expect(relativeTimeAgo(minutes, 'en')).toBe(text)
})

test('shows no view count below 1, and uses the singular only for 1', () => {
  expect([0, 0.5, NaN, null, 1, 1.5, 1_234].map(n => viewCountLabel(n, 'en'))).toEqual([
    '',
    '',
    '',
    '',
    '1 view',
    '1 views',
    '1.2K views',
  ])
})

test('returns an empty text for a missing or invalid date', () => {
  expect([null, undefined, '', 'soon', NaN].map(value => formatDate(value, 'en'))).toEqual([
    '',
    '',
    '',
    '',
    '',
  ])
  expect(formatDate('2024-03-07T12:00:00Z', 'ko', { dateStyle: 'medium', timeZone: 'UTC' })).toBe(
    '2024. 3. 7.\u2060',
  )
  expect(metaLine(['Title', null, false, '', 0])).toBe('Title · 0')
})

test('a line can break after a separating dot, but never before it', () => {
  const held = noBreakSeparators('구매·저장 · 무료')
  expect(held).toBe('구매\u2060·저장\u00a0· 무료')
  expect(noBreakSeparators(held)).toBe(held)
})

test('keeps the day and month of a date on one line, and a Korean particle with the date', () => {
  const christmas = (locale: UiLocale) => formatDate('2026-12-25T12:00:00Z', locale)
  expect(christmas('pt')).toBe('25\u00a0de\u00a0dez. de 2026')
  expect(christmas('ko')).toBe('2026. 12. 25.\u2060')
})
