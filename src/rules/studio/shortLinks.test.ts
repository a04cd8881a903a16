import { keepSpecialLinks, shortRelatedFields, shortRelatedValue } from './shortLinks'

test.each([
  ['special:s1', { episodeId: null, specialId: 's1' }],
  ['e1', { episodeId: 'e1', specialId: null }],
  ['', { episodeId: null, specialId: null }],
])("the choice %j in a short's link menu sets the fields %j", (value, fields) => {
  expect(shortRelatedFields(value)).toEqual(fields)
  expect(shortRelatedValue(fields)).toBe(value)
})

test('removes links to specials that no longer exist, and changes nothing else', () => {
  const special = { kind: 'SPECIAL' as const, id: 's1' }
  const linked = { kind: 'CLIP' as const, id: 'c1', specialId: 's1' }
  const lost = { kind: 'CLIP' as const, id: 'c2', specialId: 'gone' }
  const trailer = { kind: 'TRAILER' as const, id: 't1', specialId: 's1' }
  const sound = [special, linked]
  expect(keepSpecialLinks(sound)).toBe(sound)
  const kept = keepSpecialLinks([special, linked, lost, trailer])
  expect(kept).toEqual([special, linked, { ...lost, specialId: null }, { ...trailer, specialId: null }])
  expect(kept[1]).toBe(linked)
})
