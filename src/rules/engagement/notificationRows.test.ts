import type { NotificationChannelNotice, Notifications } from '@/contract/notifications'
import { notificationRows } from './notificationRows'

const at = (day: number) => `2026-05-0${day}T00:00:00.000Z`
const channel = { id: 'c', name: 'Lantern Row' }
const NOTHING: Notifications = { releases: [], replies: [] }

test('lists replies from newest to oldest, with a note in place of a hidden spoiler', () => {
  const reply = { id: 'r', author: 'Jun', fromCreator: false, workTitle: 'Ferry', episodeId: 'e' }
  const { comments, channel: none } = notificationRows(
    {
      ...NOTHING,
      replies: [{ ...reply, excerpt: '', episodeNumber: 1, createdAt: at(1) }],
      specialReplies: [
        {
          ...reply,
          id: 's',
          excerpt: 'Me too',
          specialKind: 'BEHIND',
          episodeTitle: 'Set',
          createdAt: at(2),
        },
      ],
    },
    'ko',
  )
  expect(comments.map(({ id, name, text, path }) => [id, name + text, path])).toEqual([
    ['s', 'Jun님이 Ferry에 쓴 내 댓글에 답글을 남겼어요', '/watch/e?comment=s'],
    ['r', 'Jun님이 Ferry에 쓴 내 댓글에 답글을 남겼어요', '/watch/e?comment=r'],
  ])
  expect(comments[1]?.quote).not.toBe('')
  expect(none).toBeNull()
})

test('lists new episodes and posts together, from newest to oldest', () => {
  const latestEpisode = { id: 'e', number: 2, title: '', thumbnailUrl: '', durationSeconds: 9, at: at(2) }
  const release = { title: 'Ferry', channel, latestEpisode } as Notifications['releases'][number]
  const post = (id: string, day: number) => ({ id, title: id, createdAt: at(day), adult: false, channel })
  const posts = [{ ...post('new', 3), work: { id: 'w', slug: 'tide', title: 'Tide' } }]
  const inbox = { ...NOTHING, releases: [release], posts, channelPosts: [post('old', 1)] }
  expect(notificationRows(inbox, 'en').new.map(({ id, name, text }) => [id, name + text])).toEqual([
    ['new', 'Lantern Row · New post on Tide'],
    ['e', 'Lantern Row · Episode 2 of Ferry is out'],
    ['old', 'Lantern Row · Shared a new post'],
  ])
})

test('marks a channel\'s post for adults with "19"', () => {
  const post = { id: 'p', title: '**Hello** you', createdAt: at(1), adult: true, channel }
  const [row] = notificationRows({ ...NOTHING, channelPosts: [post] }, 'en').new
  expect(row).toMatchObject({ text: ' · Shared a new post', quote: '19 · Hello you', path: '/post/p' })
})

const NOTICE: NotificationChannelNotice = {
  id: 'n',
  kind: 'SCHEDULED_RELEASE',
  channelId: 'c',
  workId: 'w',
  workSlug: 'ferry',
  workTitle: 'Ferry',
  episodeId: 'e',
  outcome: null,
  episodeNumber: 2,
  specialKind: null,
  episodeTitle: 'Night',
  count: 1,
  thumbnailUrl: '',
  createdAt: at(1),
}

test.each([
  [{}, ' · Your scheduled Episode 2 is now live', '/watch/e'],
  [{ count: 3, episodeId: null }, ' · 3 scheduled episodes are now live', '/creator-center/c/works/w'],
  [{ kind: 'REVIEW_APPROVED', outcome: 'PUBLISHED' }, ' · Passed review and is now live.', '/work/ferry'],
  [
    { kind: 'REVIEW_APPROVED', outcome: 'READY' },
    ' · Passed review. You can publish it now.',
    '/creator-center/c/works/w',
  ],
] as const)('a channel notice with %j reads "%s" and opens %s', (change, text, path) => {
  const { channel: rows } = notificationRows({ ...NOTHING, channelNotices: [{ ...NOTICE, ...change }] }, 'en')
  expect(rows).toMatchObject([{ text, path }])
})
