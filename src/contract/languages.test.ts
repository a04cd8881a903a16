import {
  autoTranslateOffFor,
  itemOffersSubtitleLanguage,
  readAutoTranslateOff,
  SubtitleCueSchema,
  subtitlePublicationInput,
  subtitleRightsLanguage,
  withAutoTranslateOff,
  workOffersSubtitleLanguage,
} from './languages'

test.each([
  ['zh-Hant-TW', 'zh-Hant'],
  ['ZH-HANS', 'zh-Hans'],
  ['zh-TW', null],
  ['zh', null],
  ['yue', null],
  ['pt-BR', 'pt'],
  ['fr-CA', 'fr'],
  ['', null],
  ['not a tag', null],
])('subtitles tagged "%s" need the rights for %s (null: the tag is not supported)', (tag, language) => {
  expect(subtitleRightsLanguage(tag)).toBe(language)
})

test.each([
  [null, 'ja', true],
  [['ko', 'en'], 'ko', true],
  [['ko', 'en'], 'fr', true],
  [['ko', 'en'], 'ja', false],
  [['ko', 'en'], 'en-US', false],
  [['ko', 'fr'], 'de', false],
  [[], 'fr', true],
  [[], 'en', false],
])('a contract for the languages %j allows subtitles in %s: %s', (contract, language, offered) => {
  expect(workOffersSubtitleLanguage(contract, language)).toBe(offered)
})

test('machine translation can be switched off for any episode id, even "constructor", and malformed entries are ignored', () => {
  expect(readAutoTranslateOff({ a: ['fr', 'fr', 'xx', 3, 'ko'], b: [], c: 'fr' })).toEqual({
    a: ['fr', 'ko'],
  })
  expect(readAutoTranslateOff(['fr'])).toEqual({})
  expect(readAutoTranslateOff('fr')).toEqual({})

  const map: unknown = JSON.parse('{"__proto__":["fr"]}')
  expect(autoTranslateOffFor(map, '__proto__')).toEqual(['fr'])
  expect(autoTranslateOffFor(map, 'constructor')).toEqual([])
  expect(JSON.stringify(withAutoTranslateOff(map, 'constructor', 'de', true))).toBe(
    '{"__proto__":["fr"],"constructor":["de"]}',
  )
})

test('switching machine translation off or on for one episode does not change the original map', () => {
  const map = { a: ['de', 'fr'], b: ['fr'] }
  expect(withAutoTranslateOff(map, 'a', 'de', true)).toEqual({ a: ['fr', 'de'], b: ['fr'] })
  expect(withAutoTranslateOff(map, 'b', 'fr', false)).toEqual({ a: ['de', 'fr'] })
  expect(map).toEqual({ a: ['de', 'fr'], b: ['fr'] })
  expect(itemOffersSubtitleLanguage(null, map, 'a', 'de')).toBe(false)
  expect(itemOffersSubtitleLanguage(null, map, 'b', 'de')).toBe(true)
})

test.each([
  [{}, undefined],
  [{ id: 'note' }, undefined],
  [{ id: 'NOTE' }, ['id']],
  [{ startMs: 1 }, ['endMs']],
])('a subtitle cue with %j is refused because of: %j (undefined: accepted)', (fields, path) => {
  const result = SubtitleCueSchema.safeParse({ id: 'c1', startMs: 0, endMs: 1, text: 'Hi', ...fields })
  expect(result.error?.issues[0]?.path).toEqual(path)
})

test('a request to publish a subtitle is refused if it names only its version or only its video', () => {
  const id = '11111111-1111-1111-1111-111111111111'
  const accepts = (fields: object) =>
    subtitlePublicationInput.safeParse({ published: true, ...fields }).success
  expect(accepts({})).toBe(true)
  expect(accepts({ expectedVersion: 1, expectedSubtitleId: id, videoAssetId: id })).toBe(true)
  expect(accepts({ expectedVersion: 1 })).toBe(false)
  expect(accepts({ videoAssetId: id })).toBe(false)
  expect(accepts({ expectedSubtitleId: id })).toBe(false)
})
