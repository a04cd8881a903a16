import { ContentPayloadSchema, type ContentPayload } from '@/contract/studioWorks'
import { publishChanges, publishNeedsOperator, publishNeedsReview } from './publishChanges'
import { routinePublishPayload } from './routinePublishPayload'
import { initialMetadata, type WorkDraft } from './workDraft'

const uuid = (n: number) => `00000000-0000-4000-8000-${String(n).padStart(12, '0')}`

const published: ContentPayload = ContentPayloadSchema.parse({
  metadata: { ...initialMetadata(), title: 'Night Bus', slug: 'night-bus', synopsis: 'A bus.' },
  episodes: [
    { id: uuid(1), number: 1, title: 'One' },
    { id: uuid(2), number: 2, title: 'Two', free: false, priceCoins: 70 },
  ],
  videos: [
    { id: uuid(3), kind: 'SPECIAL', specialKind: 'BEHIND', title: 'Set' },
    { id: uuid(4), kind: 'CLIP', title: 'Clip' },
  ],
})
type Published = ContentPayload['episodes'][0]
const [first, second] = published.episodes as [Published, Published]
const [special, clip] = published.videos as [WorkDraft['videos'][0], WorkDraft['videos'][0]]

const draftWith = (changes: Partial<WorkDraft>): WorkDraft => ({ ...published, ...changes })
const kindsOf = (draft: WorkDraft) => publishChanges(published, draft).map(({ kind }) => kind)

test('the first publication of a work is listed as a single change', () => {
  expect(publishChanges(null, published)).toEqual([{ kind: 'FIRST_PUBLISH', review: true, target: 'WORK' }])
})

test.each<[string, Partial<WorkDraft>, string[]]>([
  ['nothing', {}, []],
  ['the slug', { metadata: { ...published.metadata, slug: 'day-bus' } }, ['OTHER']],
  ['an episode by adding `hidden: false`', { episodes: [{ ...first, hidden: false }, second] }, []],
  ['an episode by hiding it', { episodes: [{ ...first, hidden: true }, second] }, ['VISIBILITY']],
  ['a price', { episodes: [first, { ...second, priceCoins: 50 }] }, ['PRICE']],
  ['an episode by removing its price', { episodes: [first, { ...second, priceCoins: null }] }, ['PRICE']],
  [
    'a free episode by giving it a price',
    { episodes: [{ ...first, free: false, priceCoins: 70 }, second] },
    ['PAID', 'FIRST_SALE'],
  ],
  [
    'a paid episode by making it the trailer',
    { episodes: [first, { ...second, number: 0 }] },
    ['ORDER', 'FREE'],
  ],
  ['a free special by selling it', { videos: [{ ...special, free: false }, clip] }, ['PAID']],
  ['the order of the videos', { videos: [clip, special] }, ['ORDER', 'ORDER']],
])('lists the kinds of change when a draft changes %s', (_, changes, kinds) => {
  expect(kindsOf(draftWith(changes))).toEqual(kinds)
})

test('a removed episode is listed with its number, and an operator has to approve the removal', () => {
  const changes = publishChanges(published, draftWith({ episodes: [first] }))
  expect(changes).toEqual([{ kind: 'REMOVED', review: true, target: 'EPISODE', id: uuid(2), number: 2 }])
  expect(publishNeedsOperator(changes)).toBe(true)
})

test('publishes only the changes that need no review', () => {
  const metadata = { ...published.metadata, synopsis: 'A night.', slug: 'day-bus' }
  const added = { ...first, id: undefined, number: 3 }
  const draft = draftWith({ metadata, episodes: [{ ...first, title: 'Uno' }, second, added] })
  expect(publishNeedsReview(publishChanges(published, draft))).toBe(true)
  expect(routinePublishPayload(published, draft)).toEqual({
    ...published,
    metadata: { ...published.metadata, synopsis: 'A night.' },
    episodes: [{ ...first, title: 'Uno' }, second],
  })
})

test('swapped episode numbers are published without a review, but a removed episode keeps its number until the review', () => {
  const swapped = [
    { ...first, number: 2 },
    { ...second, number: 1 },
  ]
  const routine = routinePublishPayload(published, draftWith({ episodes: swapped, videos: [clip, special] }))
  expect(routine).toEqual({ ...published, episodes: swapped, videos: [clip, special] })

  const withoutFirst = draftWith({ episodes: [{ ...second, number: 1, title: 'Dos' }] })
  expect(routinePublishPayload(published, withoutFirst)?.episodes).toEqual([
    first,
    { ...second, title: 'Dos' },
  ])
})

test('a paid episode that is going to be the trailer keeps its price while the old trailer is still published', () => {
  const trailer = { ...first, number: 0 }
  const paid = { ...second, free: false, priceCoins: 70 }
  const before: ContentPayload = { ...published, episodes: [trailer, paid] }
  const draft = draftWith({ episodes: [{ ...paid, number: 0, title: 'Dos', priceCoins: null }] })
  expect(routinePublishPayload(before, draft)?.episodes).toEqual([trailer, { ...paid, title: 'Dos' }])
})

test('a special that was moved after an unpublished episode keeps its published position', () => {
  const placed = { ...special, title: 'On set', afterEpisodeId: uuid(9) }
  const added = { ...first, id: uuid(9), number: 3 }
  const draft = draftWith({ episodes: [first, second, added], videos: [placed, clip] })
  expect(routinePublishPayload(published, draft)?.videos).toEqual([{ ...special, title: 'On set' }, clip])
})

test('returns null when no change can be published without a review', () => {
  expect(routinePublishPayload(published, published)).toBeNull()
  const onlyReview = draftWith({ episodes: [{ ...first, free: false }, second] })
  expect(routinePublishPayload(published, onlyReview)).toBeNull()
})
