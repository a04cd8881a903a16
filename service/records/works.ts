import type { CatalogEpisodeSummary, CatalogWorkCard } from '@/contract/catalog'
import type { CreatorSummary, WorkCard } from '@/contract/workCards'
import type { Episode, WorkDetail, WorkSpecial } from '@/contract/works'
import { RELEASE_DATE_PENDING_AT } from '@/contract/releaseDate'
import type { SampleEpisode, SampleSeries } from '../content/types'
import { accessTo, ageLocked } from './access'
import { channelsIn, channelText } from './storedChannels'
import { progressOf } from './progress'
import { isReleased, sampleDayToIso, mediaUrl, pictureUrl, textFor, type Reader } from './reader'
import { workCode } from './marketingCodes'
import { roleIn } from './team'

export function channelOf({ world }: Pick<Reader, 'world'>, { channelId }: Pick<SampleSeries, 'channelId'>) {
  const channel = channelsIn(world).find(({ id }) => id === channelId)
  if (!channel) throw new Error(`There is no channel ${channelId}.`)
  return channel
}

/** The names of the ratings in the creator center. */
export const RATING_LABELS = { ALL: 'All', 12: '12+', 15: '15+', 19: '18+' }

const isAdult = ({ rating }: SampleSeries) => rating === '19'

/** Returns how much the reader has watched of the furthest episode that they started, or null if none. */
function watchedPercent(reader: Reader, { episodes }: SampleSeries) {
  const startedEpisodes = episodes.filter(({ id }) => reader.account?.progress.has(id))
  const lastStarted = startedEpisodes.at(-1)
  if (!lastStarted) return null
  return Math.min(
    100,
    Math.round((progressOf(reader, lastStarted.id).seconds / lastStarted.durationSeconds) * 100),
  )
}

/** Returns the URL of a blurred poster. The app accepts blurred pictures only from such URLs. */
export const blurredPosterUrl = ({ id }: Pick<SampleSeries, 'id'>) => `/api/assets/${id}/blur`

/** Returns the episodes of a series without its trailer, which has the number 0. */
const numberedEpisodesOf = ({ episodes }: SampleSeries) => episodes.filter(({ number }) => number > 0)

/** Returns the number of episodes, including announced ones, or 0 until the first is released. */
function episodeCountOf(reader: Reader, series: SampleSeries): number {
  const episodes = numberedEpisodesOf(series)
  return episodes.some(episode => isReleased(reader, episode)) ? episodes.length : 0
}

export function workCard(reader: Reader, series: SampleSeries): WorkCard {
  const { id, slug, kind, year, rating, genres, tags } = series
  const locked = ageLocked(reader, { adult: isAdult(series) })
  return {
    id,
    slug,
    kind,
    year,
    rating: RATING_LABELS[rating],
    genres,
    tags,
    sourceLanguage: series.sourceLanguage,
    dataMode: 'TEST',
    title: textFor(reader, series.title),
    synopsis: textFor(reader, series.synopsis),
    heroUrl: mediaUrl(series.hero),
    posterUrl: mediaUrl(series.poster),
    blurredPosterUrl: locked ? blurredPosterUrl(series) : null,
    episodeCount: episodeCountOf(reader, series),
    releaseSurface: 'VORDA_HOSTED',
    saved: reader.account?.saved.has(id) === true,
    progressPercent: watchedPercent(reader, series),
    textLocales: ['en', 'ko'],
    ageLocked: locked,
  }
}

function episodeSummary(reader: Reader, episode: SampleEpisode): CatalogEpisodeSummary {
  const { id, number, durationSeconds, releasedOn } = episode
  return {
    id,
    number,
    title: textFor(reader, episode.title),
    thumbnailUrl: mediaUrl(episode.thumbnail),
    durationSeconds,
    at: releasedOn === null ? RELEASE_DATE_PENDING_AT : sampleDayToIso(reader, releasedOn),
    ageLocked: ageLocked(reader, episode),
  }
}

/** Returns the channel of a series, as cards show it. */
export function cardChannel(reader: Reader, series: SampleSeries): CatalogWorkCard['channel'] {
  const { id, slug, name, imageUrl } = creatorSummary(reader, series)
  return { id, slug, name, imageUrl }
}

export function catalogWorkCard(reader: Reader, series: SampleSeries): CatalogWorkCard {
  const episodes = numberedEpisodesOf(series)
  const latestEpisode = episodes.findLast(episode => isReleased(reader, episode))
  const nextEpisode = episodes.find(episode => episode.releasedOn !== null && !isReleased(reader, episode))
  return {
    ...workCard(reader, series),
    channel: cardChannel(reader, series),
    latestEpisode: latestEpisode ? episodeSummary(reader, latestEpisode) : null,
    nextEpisode: nextEpisode ? episodeSummary(reader, nextEpisode) : null,
  }
}

export function creatorSummary(reader: Reader, series: SampleSeries): CreatorSummary {
  const channel = channelOf(reader, series)
  const { id, slug, image } = channel
  return {
    id,
    slug,
    name: channelText(reader, channel, 'name'),
    bio: channelText(reader, channel, 'bio'),
    imageUrl: pictureUrl(image),
    youtubeUrl: null,
    followed: reader.account?.followed.has(id) === true,
  }
}

type EpisodeOrSpecial = Omit<SampleEpisode, 'number'>

function episodeFields(reader: Reader, episode: EpisodeOrSpecial): Omit<Episode, 'number'> {
  const { id, durationSeconds, thumbnail, releasedOn } = episode
  const releaseAt = releasedOn === null ? RELEASE_DATE_PENDING_AT : sampleDayToIso(reader, releasedOn)
  return {
    id,
    title: textFor(reader, episode.title),
    description: textFor(reader, episode.description),
    durationSeconds,
    thumbnailUrl: mediaUrl(thumbnail),
    releaseAt,
    access: accessTo(reader, episode),
    progressSeconds: progressOf(reader, id).seconds,
    adult: episode.adult === true,
    ageLocked: ageLocked(reader, episode),
    publishedAt: isReleased(reader, episode) ? releaseAt : null,
  }
}

function newestRelease(reader: Reader, { episodes }: SampleSeries) {
  const days = episodes.flatMap(episode =>
    episode.releasedOn !== null && isReleased(reader, episode) ? episode.releasedOn : [],
  )
  return days.length > 0 ? sampleDayToIso(reader, Math.max(...days)) : null
}

/** Returns the access state of a work, which is that of its first episode. */
function accessToWork(episodes: readonly Episode[]): WorkDetail['access'] {
  const first = episodes.find(({ number }) => number > 0)
  if (!first) return { state: 'TBD', reason: null, purchaseAllowed: false }
  const { state, reason, purchaseAllowed } = first.access
  return { state, reason, purchaseAllowed }
}

export function workDetail(reader: Reader, series: SampleSeries): WorkDetail {
  const specials: WorkSpecial[] = series.specials.map((special, specialOrdinal) => ({
    ...episodeFields(reader, special),
    specialKind: special.kind,
    afterEpisodeId: special.afterEpisodeId,
    specialOrdinal,
  }))
  const episodes = series.episodes.map(episode => ({
    ...episodeFields(reader, episode),
    number: episode.number,
  }))
  return {
    work: workCard(reader, series),
    creator: creatorSummary(reader, series),
    episodes,
    specials,
    /** Offers for money. Rentals are paid with coins, and `coinOffers` returns their prices. */
    offers: [],
    access: accessToWork(episodes),
    saved: reader.account?.saved.has(series.id) === true,
    marketingCode: workCode(reader, series),
    canPromote: roleIn(reader.account, channelOf(reader, series)) !== null,
    aiDisclosure: '',
    updatedAt: newestRelease(reader, series),
  }
}
