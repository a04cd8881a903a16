import type { PublicChannelPost } from '@/contract/posts'
import type { Episode, WorkSpecial } from '@/contract/works'
import { measureCpuMs } from '../fixtures/measureCpuMs'
import { postCopy } from './postCopy'
import { postPageContent } from './postPageContent'

const access = { state: 'FREE', reason: null, purchaseAllowed: false } as const
const video = {
  description: '',
  durationSeconds: 60,
  releaseAt: null,
  access,
  progressSeconds: 0,
  adult: false,
}
const episode = (number: number, title: string, progressSeconds = 0): Episode => ({
  ...video,
  id: `e${number}`,
  number,
  title,
  thumbnailUrl: `/e${number}`,
  progressSeconds,
})
const special: WorkSpecial = {
  ...video,
  id: 's',
  title: 'The stairs',
  thumbnailUrl: '/s',
  specialKind: 'BEHIND',
  afterEpisodeId: null,
  specialOrdinal: 0,
}
const detail = {
  work: { posterUrl: '/poster', rating: '12' },
  episodes: [episode(0, 'Fog'), episode(3, ' One-way '), episode(4, ''), episode(5, 'Seen', 9)],
  specials: [special],
}
const work = { id: 'w', slug: 'ferry', title: 'Ferry' }

function read(post: Partial<PublicChannelPost>, known?: Parameters<typeof postPageContent>[4]) {
  const whole = { id: 'p', body: 'Body', createdAt: '', ...post }
  return postPageContent(whole, post.work ? detail : null, postCopy('en'), 'en', known)
}
const about = (number: number) => ({ work, episodeId: `e${number}`, episodeNumber: number })

test.each([
  [
    'Channel news',
    { channel: { id: 'c', handle: 'row', name: 'Row', imageUrl: null } },
    null,
    '/creator/row?tab=feed',
  ],
  ['Ferry', { work }, '/poster', '/work/ferry'],
  ['Ferry · Trailer · Fog', about(0), '/e0', '/watch/e0'],
  ['Ferry · One-way', about(3), '/e3', '/watch/e3'],
  ['Ferry · Episode 4', about(4), '/e4', '/watch/e4'],
  ['Ferry · Episode 9', about(9), null, '/watch/e9'],
  ['Ferry · The stairs', { work, episodeId: 's' }, '/s', '/watch/s'],
  ['Ferry · Episode 3 · One-way', { ...about(3), ageLocked: true }, null, '/watch/e3'],
])('the chip that links a post to its series or channel reads "%s"', (text, post, image, href) => {
  expect(read(post).chip).toEqual({ text, image, href })
})

test("shows a summary only when it doesn't repeat the beginning of the body", () => {
  const lead = (body: string, rest: Partial<PublicChannelPost> = {}) =>
    read({ work, body, bodyHtml: '<p>The  ferry&nbsp;is late.</p><p>Again.</p>', ...rest }).lead
  expect(lead('Why it waits')).toBe('Why it waits')
  expect(lead('The ferry is…')).toBeNull()
  expect(lead('Why it waits', { title: 'Why it waits' })).toBeNull()
  expect(lead('Why it waits', { work: null })).toBeNull()
  expect(lead('Why it waits', { ageLocked: true })).toBeNull()
})

test('handles a post body of 100,000 "<" characters in under 1.5 seconds', () => {
  const bodyHtml = '<'.repeat(100_000)
  expect(measureCpuMs(() => read({ work, body: 'Why it waits', bodyHtml }))).toBeLessThan(1500)
})

test("warns of spoilers for an episode that the viewer hasn't started, and offers to play it", () => {
  expect([0, 3, 5, 9].map(number => read({ ...about(number), spoiler: true }).spoils)).toEqual([
    null,
    3,
    null,
    null,
  ])
  expect([0, 3, 5, 9].map(number => read(about(number)).linked?.play)).toEqual([
    'Watch Trailer',
    'Watch episode 3',
    'Watch again',
    'Watch again',
  ])
  expect(read({ work, episodeId: 's' }).linked?.play).toBe('Watch The stairs')

  const unread = postPageContent(
    { ...about(3), id: 'p', body: '', createdAt: '', spoiler: true },
    null,
    postCopy('en'),
    'en',
    {
      workPending: true,
    },
  )
  expect(unread.spoils).toBe(3)
  const begunHere = read({ ...about(3), spoiler: true }, { startedHere: true, workPending: true })
  expect([begunHere.spoils, begunHere.linked?.play]).toEqual([null, 'Watch again'])
})
