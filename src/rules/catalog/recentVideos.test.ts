import type { CatalogEpisodeSummary } from '@/contract/catalog'
import {
  isMainRecentVideo,
  latestEpisodes,
  newestShortsFirst,
  recentVideoHref,
  recentVideoKey,
  recentVideos,
} from './recentVideos'

const item = (id: string, day: string, more: { number?: number; videoId?: string } = {}) => ({
  id,
  number: 1,
  title: id,
  thumbnailUrl: '',
  durationSeconds: 60,
  at: `2026-05-${day}`,
  ...more,
})
const work = (id: string, videos: Partial<Parameters<typeof recentVideos>[0][number]>) => ({
  id,
  title: id,
  ...videos,
})
const picks = (...works: ReturnType<typeof work>[]) =>
  recentVideos(works).map(({ work: { id }, episode }) => `${id}:${episode.id}`)

test('each work shows its newest video', () => {
  const latestEpisode = item('episode', '03')
  expect(
    picks(
      work('silent', { latestEpisode, latestVideo: null }),
      work('given', { latestEpisode, latestVideo: item('given', '01') }),
      work('trailer', {
        latestEpisode: item('teaser', '09', { number: 0 }),
        recentTrailers: [item('a', '02'), item('b', '02')],
      }),
      work('episode', { latestEpisode, recentTrailers: [item('c', '03'), item('d', 'xx')] }),
      work('empty', {}),
    ),
  ).toEqual(['episode:episode', 'trailer:a', 'given:given'])
})

test('lists a video that belongs to two works only once, and videos without a valid date last', () => {
  const shared = item('shared', '02', { videoId: 'v' })
  expect(
    picks(
      work('z', { latestVideo: item('last', 'xx') }),
      work('c', { latestVideo: item('3', '02') }),
      work('b', { latestVideo: shared }),
      work('a', { latestVideo: shared }),
    ),
  ).toEqual(['a:shared', 'c:3', 'z:last'])
  expect(recentVideos([work('a', { latestVideo: shared })], -1)).toEqual([])
})

test('the path of a video contains its work, but the path of an episode does not', () => {
  const video = item('e/1', '01', { videoId: 'v/1' })
  expect([recentVideoHref({ slug: 'a b' }, video), recentVideoKey(video)]).toEqual([
    '/watch/video/v%2F1?work=a%20b',
    'video:e/1',
  ])
  const episode: CatalogEpisodeSummary = item('e/1', '01', { videoId: '' })
  expect([recentVideoHref({ slug: 'a b' }, episode), recentVideoKey(episode)]).toEqual([
    '/watch/e%2F1',
    'episode:e/1',
  ])
})

test('trailers, specials and other videos do not count as episodes', () => {
  const trailer = item('t', '01', { number: 0 })
  const rows = [
    item('e', '01'),
    trailer,
    item('v', '01', { videoId: 'v' }),
    { id: 's', specialKind: 'BEHIND' },
  ]
  expect(rows.map(isMainRecentVideo)).toEqual([true, false, false, false])

  const works = [work('b', { latestEpisode: item('1', '01') }), work('t', { latestEpisode: trailer })]
  const found = latestEpisodes([...works, work('a', { latestEpisode: item('2', '01') })], 5)
  expect(found.map(({ episode }) => episode.id)).toEqual(['2', '1'])
})

test.each([
  [['01', '03', '03'], 'cba'],
  [['03', '01', '02'], 'acb'],
  [['03', '01', 'xx'], 'cba'],
  [['03', null, '02'], 'cba'],
])('shorts a, b and c from the days %j are sorted as %s', (days, order) => {
  const shorts = days.map((day, index) => ({ id: 'abc'[index], publishedAt: day && `2026-05-${day}` }))
  expect(
    newestShortsFirst(shorts)
      .map(({ id }) => id)
      .join(''),
  ).toBe(order)
})
