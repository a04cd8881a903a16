import type { SampleSeries } from '../content/types'
import { notFound } from '../http/httpError'
import { sampleDayToMs, type Reader } from '../records/reader'
import { hasTags, seriesMatches, titleMatches } from '../records/search'
import { publicCatalog } from '../records/publicCatalog'
import { catalogWorkCard, isReleased, workDetail } from '../records/works'
import { pathParam, type Handlers } from './handler'

const seriesOf = ({ world }: Pick<Reader, 'world'>) => publicCatalog(world).series

const seriesByViews = (reader: Reader) => seriesOf(reader).toSorted((a, b) => b.views - a.views)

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
  const coming = seriesOf(reader).flatMap(one => {
    const next = one.episodes.find(episode => !isReleased(reader, episode))
    return next ? { one, day: next.releasedOn ?? 10_000 } : []
  })
  return coming.sort((a, b) => a.day - b.day).map(({ one }) => one)
}

function counts(lists: string[][]) {
  const counted = new Map<string, number>()
  for (const name of lists.flat()) counted.set(name, (counted.get(name) ?? 0) + 1)
  return Object.fromEntries(counted)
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
    const sorted =
      sort === 'popular'
        ? seriesByViews(call)
        : sort === 'upcoming'
          ? upcomingSeries(call)
          : seriesByLatest(call)
    const matching = sorted.filter(
      one =>
        (!kind || one.kind === kind) &&
        (!genre || one.genres.includes(genre)) &&
        (!channelId || one.channelId === channelId) &&
        (!tag || hasTags(one, tag)) &&
        seriesMatches(call, one, q),
    )
    /** Unless the viewer chose an order, series whose title matches the search come first. */
    const found =
      q && !call.query.sort ? matching.sort((a, b) => +titleMatches(b, q) - +titleMatches(a, q)) : matching
    const cards = found.slice(offset, offset + limit).map(one => catalogWorkCard(call, one))
    const end = offset + cards.length
    const hero =
      includeHome === 'false'
        ? []
        : seriesByViews(call)
            .slice(0, 6)
            .map(one => catalogWorkCard(call, one))
    return {
      featured: hero[0] ?? null,
      hero,
      rails: [],
      works: cards,
      query: q,
      genres: Object.keys(counts(seriesOf(call).map(({ genres }) => genres))),
      genreCounts: counts(found.map(({ genres }) => genres)),
      tags: Object.keys(counts(seriesOf(call).map(one => one.tags))),
      tagCounts: counts(found.map(one => one.tags)),
      total: found.length,
      nextOffset: end < found.length ? end : null,
      top10: hero.length
        ? seriesByViews(call)
            .slice(0, 10)
            .map(one => catalogWorkCard(call, one))
        : [],
      ...(includeHome !== 'false' && EDITOR_SELECTION),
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
    const found = seriesOf(call).find(one => one.slug === slug || one.id === slug)
    if (!found) throw notFound('WORK_NOT_FOUND')
    return workDetail(call, found)
  },
}
