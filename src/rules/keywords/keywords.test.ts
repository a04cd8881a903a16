import { arrangeKeywords, canonicalKeyword, keywordGroupOf, keywordLabel, sameKeyword } from './keywords'
import { keywordBrowseLabel, keywordCountLabel, keywordRuleLabel, keywordSlotLabel } from './keywordSlots'

test.each([
  ['  ##오피스  ', '리맨물', 'setting', 'Office romance'],
  ['청게', '청춘', 'relation', 'Youth'],
  ['동양풍', '동양풍', 'setting', 'East Asian historical'],
  ['BL', 'BL', 'other', 'BL'],
  ['# My  Tag#', 'My  Tag#', 'other', 'My  Tag#'],
  ['constructor', 'constructor', 'other', 'constructor'],
  ['##', '', 'other', ''],
])('the tag "%s" stands for the keyword "%s" in the group "%s"', (tag, keyword, group, label) => {
  expect(canonicalKeyword(tag)).toBe(keyword)
  expect(keywordGroupOf(tag)).toBe(group)
  expect(keywordLabel(tag, 'en')).toBe(label)
  expect(keywordLabel(tag, 'de')).toBe(label)
  expect(keywordLabel(tag, 'ko')).toBe(keyword)
})

test('an alias counts as its keyword, but a keyword does not count as its alias', () => {
  expect([sameKeyword('#재회', '재회물'), sameKeyword('재회물', '재회')]).toEqual([true, false])
})

test('puts starred tags first, in the order in which they were starred', () => {
  expect(arrangeKeywords(['a', 'b', 'c', 'd'], ['d', 'gone', 'b'])).toEqual(['d', 'b', 'a', 'c'])
})

test.each([
  ['genre', '1', '1 obrigatório'],
  ['setting', 'Até 1', 'Opcional · 1'],
  ['relation', '1 a 4', '1 a 4'],
  ['top', 'Até 2', 'Opcional · até 2'],
  ['total', '3 a 10', '3 a 10'],
] as const)(
  'the number of keywords allowed for "%s" reads "%s", and beside a heading "%s"',
  (key, count, rule) => {
    expect(keywordCountLabel(key, 'pt')).toBe(count)
    expect(keywordRuleLabel(key, 'pt')).toBe(rule)
  },
)

test('viewers see the heading "Character (Top)", but creators see only "Top"', () => {
  expect([keywordSlotLabel('top', 'ja'), keywordBrowseLabel('top', 'ja')]).toEqual(['攻め', '人物（攻め）'])
  expect(keywordBrowseLabel('relation', 'ko')).toBe('관계·분위기')
  expect([keywordSlotLabel('total', 'en'), keywordBrowseLabel('toString', 'en')]).toEqual([null, null])
})
