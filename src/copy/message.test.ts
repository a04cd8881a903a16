import { message, provideMessages } from './message'
import { messageNumber, pluralCategory, selectPlurals } from './plurals'

test.each([
  [1, '1 coin'],
  [2, '2 coins'],
  ['1,234', '1,234 coins'],
  ['1.2K', '1.2K coins'],
  ['{count}', '{count} coins'],
])('for the count %s, shows "%s"', (count, text) => {
  expect(message('en', 'coins.amount', { count })).toBe(text)
})

test('the type check refuses unknown keys and missing values, and accepts keys that contain a variable', () => {
  const body = (intent: 'delete' | 'block' | 'unblock') => message('en', `creatorModeration.${intent}Body`)
  expect(body('block')).toContain('any work in this channel')

  // @ts-expect-error no catalog has this key
  expect(message('en', 'coins.amounts')).toBe('coins.amounts')
  // @ts-expect-error the count is missing
  expect(() => message('en', 'coins.amount')).toThrow('Missing message value: coins.amount.count')
  // @ts-expect-error the count goes by another name
  expect(() => message('ko', 'coins.amount', { coins: 1 })).toThrow(
    'Missing message value: coins.amount.count',
  )
  // @ts-expect-error one of two values is missing
  expect(() => message('en', 'duration.pair', { first: '' })).toThrow(
    'Missing message value: duration.pair.second',
  )
})

test('shows the texts of a downloaded catalog, and English texts where the catalog has none or a faulty one', () => {
  expect(message('ja', 'coins.amount', { count: 1 })).toBe('1 coins')

  provideMessages('ja', {
    'coins.amount': '{count}コイン',
    'common.close': '{reason}閉じる',
    'coins.added': '{count, plural, one {{count}コイン}}',
  })
  expect(message('ja', 'coins.amount', { count: 1 })).toBe('1コイン')
  expect(message('ja', 'common.close')).toBe('Close')
  expect(message('ja', 'coins.added', { count: 5 })).toBe('5 coins added')
  expect(message('ja', 'common.cancel')).toBe('Cancel')
})

test('a text for an exact number takes precedence over the plural form for that number', () => {
  const text = 'You have {n, plural, =0 {none} one {# item} other {# items}}.'
  const read = (locale: string, n: number | string) => selectPlurals(text, locale, { n }, 'key')
  expect([read('en', 0), read('en', '0'), read('en', 1), read('ru', 5), read('en', '1,000')]).toEqual([
    'You have none.',
    'You have none.',
    'You have 1 item.',
    'You have 5 items.',
    'You have 1,000 items.',
  ])
})

test.each([
  '{n, plural, one {a}}',
  '{n, plural, other {a} other {b}}',
  '{n, plural, other {a}',
  '{n, plural, other {a',
  '{n, plural, One {a} other {b}}',
  '{n, plural, other {{m, plural, other {a}}}}',
])('refuses the malformed text %s', text => {
  expect(() => selectPlurals(text, 'en', { n: 1, m: 1 }, 'key')).toThrow('Malformed plural message: key')
})

test.each([
  ['en', { one: [1, -1], other: [0, 2, 1.5, NaN] }],
  ['fr', { one: [0, 1], other: [2] }],
  ['ru', { one: [1, 21, 101], few: [2, 22, 104], many: [0, 5, 11, 12, 25, 114] }],
  ['pl', { one: [1], few: [2, 22], many: [0, 5, 12, 21] }],
  ['cs', { one: [1], few: [2, 4], other: [0, 5, 1.5] }],
  ['ja', { other: [0, 1, 2] }],
])('selects the right plural form for each count in the language %s', (locale, categories) => {
  for (const [category, counts] of Object.entries(categories)) {
    expect(counts.map(n => [n, pluralCategory(locale, n)])).toEqual(counts.map(n => [n, category]))
  }
})

test.each([
  ['1,234,567', 1234567],
  ['1.234', 1234],
  ['1\u202f234', 1234],
  ["1'234", 1234],
  ['1,5', 1.5],
  ['12.75', 12.75],
  ['-3', -3],
  ['1,234.5', NaN],
  ['1.2.3', NaN],
  ['1.2K', NaN],
  ['', NaN],
])('reads the formatted number "%s" as %d', (text, n) => {
  expect(messageNumber(text)).toBe(n)
})
