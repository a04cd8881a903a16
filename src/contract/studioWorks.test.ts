/*
 * Checks which entries the list of works accepts. Fixtures for a readable and an unreadable work
 * share their common fields, and each case changes one detail before parsing.
 */
import { StudioWorkListItemSchema } from './studioWorks'

/**
 * Valid for `z.guid()`, but `z.uuid()` would refuse it because of its variant digit.
 */
const id = '11111111-1111-1111-1111-111111111111'
const episode = { id, number: 1, title: 'Episode' }
const metadata = {
  title: 'Night Train',
  slug: 'night-train',
  synopsis: '',
  year: 2026,
  rating: '',
  aiDisclosure: '',
}
const listed = {
  id,
  channelId: id,
  status: 'DRAFT',
  version: 1,
  publishedVersion: null,
  requestedVersion: null,
}
/**
 * The argument is spread last, so it replaces the defaults: passing `episodes` overrides the empty
 * list and leaves the metadata as it is.
 */
const work = (payload: object) => ({
  ...listed,
  digest: '',
  review: null,
  payload: { metadata, episodes: [], videos: [], ...payload },
})

test('accepts a stored draft with a repeated episode number, and fills in missing fields with default values', () => {
  const read = StudioWorkListItemSchema.parse(work({ episodes: [episode, episode] }))
  expect(read).toMatchObject({
    payload: { episodes: [{ description: '', free: true, releaseAt: null }, { number: 1 }] },
  })
})

const unreadable = {
  ...listed,
  unreadable: true,
  title: 'Night Train',
  errorCode: 'CONTENT_REVISION_MISSING',
}

test.each([
  ['refuses an episode without its id', work({ episodes: [{ number: 1, title: 'Episode' }] }), false],
  ['refuses metadata with an unknown key', work({ metadata: { ...metadata, mood: 'dark' } }), false],
  ["accepts a work that the service can't read", unreadable, true],
  ["refuses an unknown key on a work that the service can't read", { ...unreadable, mood: 'dark' }, false],
])('the list of works %s', (_, item, accepted) => {
  expect(StudioWorkListItemSchema.safeParse(item).success).toBe(accepted)
})
