import { existsSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { STUDIO_GENRES } from '@/rules/catalog/genres'
import { KEYWORD_GROUP_ORDER, KEYWORD_LIMITS, keywordGroupOf } from '@/rules/keywords/keywords'
import { channels, comments, posts, series, shorts } from './catalog'
import { videos } from './videos'

const episodes = series.flatMap(one => one.episodes)
const specials = series.flatMap(one => one.specials)
const plays = [...episodes, ...specials, ...shorts]
const media = (file: string) => path.join(__dirname, 'media', file)
const missing = (files: string[]) => [...new Set(files)].filter(file => !existsSync(media(file)))

test('every sample record has a unique id', () => {
  const replies = comments.flatMap(comment => comment.replies)
  const ids = [...channels, ...series, ...plays, ...comments, ...replies, ...posts].map(({ id }) => id)
  expect(ids.filter((id, index) => ids.indexOf(id) !== index)).toEqual([])
  expect(
    ids.filter(id => !/^[0-9a-f]{8}-[0-9a-f]{4}-5[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/.test(id)),
  ).toEqual([])
})

test('sample records refer only to records that exist', () => {
  const known = new Set([...channels, ...series, ...plays, ...posts].map(({ id }) => id))
  const references = [
    ...[...series, ...posts].map(({ channelId }) => channelId),
    ...[...shorts, ...posts].map(({ seriesId }) => seriesId),
    ...[...shorts, ...posts].map(({ episodeId }) => episodeId),
    ...specials.map(({ afterEpisodeId }) => afterEpisodeId),
    ...comments.map(({ on }) => on),
  ]
  expect(references.filter(id => id !== null && !known.has(id))).toEqual([])
})

test('every picture, video and subtitle file exists', () => {
  const inPosts = posts.flatMap(({ body }) =>
    [...`${body.en}${body.ko}`.matchAll(/src="\/media\/([^"]+)"/g)].map(([, file = '']) => file),
  )
  const films = Object.values(videos).flatMap(({ mp4, hls, subtitles }) => [
    mp4,
    hls,
    ...subtitles.map(language => mp4.replace('.mp4', `.${language}.vtt`)),
  ])
  expect(
    missing([
      ...channels.flatMap(({ image, banner }) => [image, banner]),
      ...series.flatMap(({ poster, blurredPoster = poster, hero }) => [poster, blurredPoster, hero]),
      ...plays.map(({ thumbnail }) => thumbnail),
      ...posts.flatMap(({ image }) => image ?? []),
      ...inPosts,
      ...films,
    ]),
  ).toEqual([])

  const listed = (playlist: string) =>
    [...readFileSync(media(playlist), 'utf8').matchAll(/^(?:#EXT-X-MAP:URI="([^"]+)".*|([^#\s]+))$/gm)].map(
      ([, map, line]) => path.posix.join(path.posix.dirname(playlist), map ?? line ?? ''),
    )
  const renditions = Object.values(videos).flatMap(({ hls }) => listed(hls))
  expect(missing([...renditions, ...renditions.flatMap(listed)])).toEqual([])
})

test.each(series.map(one => [one.slug, one] as const))(
  '%s has valid numbers of episodes and keywords, valid prices and known genres',
  (_, one) => {
    const numbered = one.episodes.filter(({ number }) => number > 0)
    expect(numbered.length).toBeGreaterThanOrEqual(one.kind === 'FILM' ? 1 : 4)
    expect(numbered.length).toBeLessThanOrEqual(40)
    expect(numbered.map(({ number }) => number)).toEqual(numbered.map((__, index) => index + 1))
    expect(
      [...one.episodes, ...one.specials].filter(
        ({ price }) => price % 10 || (price && (price < 30 || price > 90)),
      ),
    ).toEqual([])

    expect(one.genres.filter(genre => !STUDIO_GENRES.includes(genre))).toEqual([])
    expect(one.genres).toHaveLength(KEYWORD_LIMITS.genre.max)
    expect(one.tags.length).toBeGreaterThanOrEqual(KEYWORD_LIMITS.total.min)
    for (const group of KEYWORD_GROUP_ORDER) {
      const count = one.tags.filter(tag => keywordGroupOf(tag) === group).length
      expect([group, count >= KEYWORD_LIMITS[group].min && count <= KEYWORD_LIMITS[group].max]).toEqual([
        group,
        true,
      ])
    }
  },
)

test('episodes and specials are released on a full hour', () => {
  const hours = [...episodes, ...specials].map(({ releasedOn }) => (releasedOn ?? 0) * 24)
  expect(hours.filter(hour => Math.abs(hour - Math.round(hour)) > 1e-6)).toEqual([])
})

test('no comment refers to a scene after the end of its video', () => {
  const late = comments.filter(
    ({ on, at }) => at !== null && at >= (plays.find(({ id }) => id === on)?.durationSeconds ?? 0),
  )
  expect(late.map(({ text }) => text)).toEqual([])
})
