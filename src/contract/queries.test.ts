/*
 * Checks how text from a URL becomes typed query values, first through the table of schemas and
 * then through the parsers that also see repeated keys.
 */
import { parsePublicChannelVideosQuery, parsePublicClipFeedQuery, querySchemas } from './queries'

const id = '11111111-1111-1111-1111-111111111111'
const ids = (count: number) => Array.from({ length: count }, () => id)

// The Arabic digit is refused because `\d` matches only ASCII digits in JavaScript. '07' fails for
// the clip feed but '007' is 7 for the catalog, since the two use different patterns. A
// `channelPosts` page of 50 needs a `workId`.
test.each([
  ['catalog', { limit: '007', offset: '0', locale: 'fr' }, { limit: 7, offset: 0, locale: 'fr' }],
  ['catalog', { limit: '0' }, null],
  ['catalog', { limit: '101' }, null],
  ['catalog', { limit: '٣' }, null],
  ['episodeComments', { limit: '0' }, null],
  ['publicWorkPosts', { limit: '0' }, { limit: 0 }],
  ['publicClipFeed', { limit: '20', cursor: '' }, { limit: 20, cursor: '' }],
  ['publicClipFeed', { limit: '07' }, null],
  ['publicClipFeed', { limit: '21' }, null],
  ['channelPosts', { limit: '50', workId: id }, { limit: 50, workId: id }],
  ['channelPosts', { limit: '20' }, { limit: 20 }],
  ['channelPosts', { limit: '50' }, null],
  ['commentAnchor', { revealIds: ids(50).join() }, { revealIds: ids(50) }],
  ['commentAnchor', { revealIds: ids(51).join() }, null],
  ['commentAnchor', { revealIds: `${id},` }, null],
  ['commentAnchor', { revealIds: '' }, null],
  ['libraryPage', {}, null],
  ['channelSettlement', {}, null],
  ['catalogRanking', { offset: '1' }, null],
  ['channelRevenue', { period: 'last14' }, null],
] as const)('the operation %s reads the query %j as %j (null: refused)', (operation, query, read) => {
  // A failed parse has no `data`, which becomes null to match the table.
  expect(querySchemas[operation].safeParse(query).data ?? null).toEqual(read)
})

test('a URL query with a repeated or unknown key is refused', () => {
  expect(parsePublicChannelVideosQuery([])).toEqual({})
  expect(parsePublicChannelVideosQuery([['offset', '1']])).toEqual({ offset: 1 })
  expect(
    parsePublicChannelVideosQuery([
      ['offset', '1'],
      ['offset', '1'],
    ]),
  ).toBeNull()
  // The key must reach the schema as an ordinary unknown key instead of setting a prototype.
  expect(parsePublicClipFeedQuery([['__proto__', '1']])).toBeNull()
})
