import type { SampleSeries } from '../content/types'
import { notFound } from '../http/httpError'
import { isReleased, sampleDayToMs, type Reader } from '../records/reader'
import { hasTags, seriesMatches, titleMatches } from '../records/search'
import { publicCatalog } from '../records/publicCatalog'
import { catalogWorkCard, workDetail } from '../records/works'
import { pathParam, type Handlers } from './handler'

const seriesOf = ({ world }: Pick<Reader, 'world'>) => publicCatalog(world).series

const seriesByViews = (reader: Reader) => seriesOf(reader).toSorted((a, b) => b.views - a.views)

/** Returns a time about 27 years ago if no episode has been released, so that the series comes last. */
function latestRelease(reader: Reader, { episodes }: SampleSeries) {
  const days = episodes
    .filter(episode => isReleased(reader, episode))
    .map(({ releasedOn }) => releasedOn ?? 0)
  return sampleDayToMs(reader, Math.max(-10_000, ...days))
}

const seriesByLatest = (reader: Reader) =>
  seriesOf(reader).toSorted((a, b) => latestRelease(reader, b) - latestRelease(reader, a))

/**
 * Returns series with unreleased episodes, the next release first. Series without a release date come last.
 */
function upcomingSeries(reader: Reader) {
  const upcoming = seriesOf(reader).flatMap(series => {
    const next = series.episodes.find(episode => !isReleased(reader, episode))
    return next ? { series, day: next.releasedOn ?? 10_000 } : []
  })
  return upcoming.sort((a, b) => a.day - b.day).map(({ series }) => series)
}

function sortedSeries(reader: Reader, sort: 'latest' | 'popular' | 'upcoming') {
  if (sort === 'popular') return seriesByViews(reader)
  return sort === 'upcoming' ? upcomingSeries(reader) : seriesByLatest(reader)
}

function countNames(lists: string[][]) {
  const counts = new Map<string, number>()
  for (const name of lists.flat()) counts.set(name, (counts.get(name) ?? 0) + 1)
  return Object.fromEntries(counts)
}

const PAGE_SIZE = 24

const EDITOR_SELECTION = {
  editorPick: 'the-last-ferry-waits',
  keywordShelves: [
    { position: 1, keyword: '혐관', titleKo: '', titleEn: '' },
    { position: 2, keyword: '재회물', titleKo: '', titleEn: '' },
    {
      position: 3,
      keyword: '인외존재',
      titleKo: '사람은 아닙니다만',
      titleEn: 'Not quite human, still a catch',
    },
    { position: 4, keyword: '연하공', titleKo: '', titleEn: '' },
    { position: 5, keyword: '구원', titleKo: '', titleEn: '' },
  ],
}

export const catalogHandlers: Handlers = {
  catalog: call => {
    const {
      q = '',
      kind,
      genre,
      tag,
      channelId,
      sort = 'latest',
      offset = 0,
      limit = PAGE_SIZE,
      includeHome,
    } = call.query
    const matching = sortedSeries(call, sort).filter(
      one =>
        (!kind || one.kind === kind) &&
        (!genre || one.genres.includes(genre)) &&
        (!channelId || one.channelId === channelId) &&
        (!tag || hasTags(one, tag)) &&
        seriesMatches(call, one, q),
    )
    // Unless the viewer chose an order, series whose title matches the search come first.
    const results =
      q && !call.query.sort ? matching.sort((a, b) => +titleMatches(b, q) - +titleMatches(a, q)) : matching
    const cards = results.slice(offset, offset + limit).map(one => catalogWorkCard(call, one))
    const end = offset + cards.length
    const includesHome = includeHome !== 'false'
    const top10 = (includesHome ? seriesByViews(call) : [])
      .slice(0, 10)
      .map(one => catalogWorkCard(call, one))
    return {
      featured: top10[0] ?? null,
      hero: top10.slice(0, 6),
      rails: [],
      works: cards,
      query: q,
      genres: Object.keys(countNames(seriesOf(call).map(({ genres }) => genres))),
      genreCounts: countNames(results.map(({ genres }) => genres)),
      tags: Object.keys(countNames(seriesOf(call).map(one => one.tags))),
      tagCounts: countNames(results.map(one => one.tags)),
      total: results.length,
      nextOffset: end < results.length ? end : null,
      top10,
      ...(includesHome && EDITOR_SELECTION),
    }
  },
  catalogRanking: call => ({
    period: 'DAY',
    items: seriesByViews(call)
      .slice(0, 10)
      .map((one, index) => ({
        rank: index + 1,
        change: null,
        work: catalogWorkCard(call, one),
      })),
  }),
  work: call => {
    const slug = pathParam(call, 'slug')
    const series = seriesOf(call).find(one => one.slug === slug || one.id === slug)
    if (!series) throw notFound('WORK_NOT_FOUND')
    return workDetail(call, series)
  },
}
