import { StudioWorkListItemSchema } from './studioWorks'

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
const work = (payload: object) => ({
  ...listed,
  digest: '',
  review: null,
  payload: { metadata, episodes: [], videos: [], ...payload },
})

test('a stored draft is read with the defaults of a new one, even where it breaks the rules across items', () => {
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
  ['an episode without its id', work({ episodes: [{ number: 1, title: 'Episode' }] }), false],
  ['metadata with an unknown key', work({ metadata: { ...metadata, mood: 'dark' } }), false],
  ['a work that cannot be read', unreadable, true],
  ['a work that cannot be read, with an unknown key', { ...unreadable, mood: 'dark' }, false],
])('%s in the list of works', (_, item, accepted) => {
  expect(StudioWorkListItemSchema.safeParse(item).success).toBe(accepted)
})
