import { createHash, randomUUID } from 'node:crypto'
import type { CoinOffer } from '@/contract/commerce'
import type { ContentPayload, StudioWork } from '@/contract/studioWorks'
import { RELEASE_DATE_PENDING_AT } from '@/contract/releaseDate'
import { initialMetadata } from '@/rules/studio/workDraft'
import { sampleId } from '../content/sampleId'
import type { SampleSeries, SampleShort } from '../content/types'
import { videoFileOf } from '../content/videos'
import type { World } from '../world/createWorld'
import { perWorld } from '../world/perWorld'
import { isoOrNull } from './isoOrNull'
import { sampleDayToMs } from './reader'
import { offerOf } from './rentals'
import { publicCatalog } from './publicCatalog'
import { videoAssetIdOf, pictureAssetIdOf } from './workFiles'
import { RATING_LABELS } from './works'

/** A work with its draft, reviews and prices, as the creator center edits it. */
export interface StoredWork extends Pick<
  StudioWork,
  'id' | 'channelId' | 'status' | 'version' | 'publishedVersion' | 'requestedVersion' | 'payload' | 'review'
> {
  publishedPayload: ContentPayload | null
  publishedAt: number | null
  requestedAt: number | null
  /** True once a review has approved the title, which can't be changed afterwards. */
  titleLocked: boolean
  offers: CoinOffer[]
  offerVersion: number
}

type Language = SampleSeries['sourceLanguage']

const otherLanguage = (language: Language): Language => (language === 'en' ? 'ko' : 'en')

/** Converts a sample series to the draft that the creator center edits. */
function draftOf(world: World, work: SampleSeries, shorts: readonly SampleShort[]): ContentPayload {
  const { sourceLanguage: language } = work
  const translationLanguage = otherLanguage(language)
  const pictureIdOf = (file: string) => pictureAssetIdOf(work.id, file)

  function itemFields(sample: Pick<SampleShort, 'id' | 'title' | 'description' | 'thumbnail' | 'video'>) {
    const itemTextsIn = (from: Language) => ({
      title: sample.title[from],
      description: sample.description[from],
    })
    return {
      id: sample.id,
      ...itemTextsIn(language),
      translations: { [translationLanguage]: itemTextsIn(translationLanguage) },
      videoAssetId: videoAssetIdOf(work.id, videoFileOf(sample.video)),
      thumbnailAssetId: pictureIdOf(sample.thumbnail),
    }
  }
  const releaseAt = (day: number | null) =>
    day === null ? RELEASE_DATE_PENDING_AT : new Date(sampleDayToMs({ world }, day)).toISOString()
  const workTextsIn = (from: Language) => ({ title: work.title[from], synopsis: work.synopsis[from] })

  return {
    metadata: {
      ...initialMetadata(),
      ...workTextsIn(language),
      translations: { [translationLanguage]: workTextsIn(translationLanguage) },
      slug: work.slug,
      kind: work.kind,
      sourceLanguage: language,
      year: work.year,
      rating: RATING_LABELS[work.rating],
      genres: work.genres,
      tags: work.tags,
      heroAssetId: pictureIdOf(work.hero),
      posterAssetId: pictureIdOf(work.poster),
    },
    episodes: work.episodes.map(episode => ({
      ...itemFields(episode),
      number: episode.number,
      free: episode.price === 0,
      releaseAt: releaseAt(episode.releasedOn),
    })),
    videos: [
      ...work.specials.map(special => ({
        ...itemFields(special),
        kind: 'SPECIAL' as const,
        specialKind: special.kind,
        episodeId: null,
        afterEpisodeId: special.afterEpisodeId,
        free: special.price === 0,
        /** Only specials have their price here. The prices of episodes are in `StoredWork.offers`. */
        priceCoins: special.price || null,
        releaseAt: releaseAt(special.releasedOn),
      })),
      ...shorts.map(short => ({ ...itemFields(short), kind: 'CLIP' as const, episodeId: short.episodeId })),
    ],
  }
}

function publishedSample(world: World, work: SampleSeries): StoredWork {
  const shorts = publicCatalog(world).shorts.filter(({ seriesId }) => seriesId === work.id)
  const payload = draftOf(world, work, shorts)
  return {
    id: work.id,
    channelId: work.channelId,
    status: 'PUBLISHED',
    version: 1,
    publishedVersion: 1,
    publishedAt: world.startedAt,
    publishedPayload: payload,
    requestedVersion: null,
    requestedAt: null,
    payload,
    review: { verdict: 'APPROVED', note: '' },
    titleLocked: true,
    offers: work.episodes
      .filter(({ price }) => price > 0)
      .map(episode => offerOf(work.id, { ...episode, title: episode.title[work.sourceLanguage] })),
    offerVersion: 1,
  }
}

export const newWork = (channelId: string, metadata: ContentPayload['metadata']): StoredWork => ({
  id: randomUUID(),
  channelId,
  status: 'DRAFT',
  version: 1,
  publishedVersion: null,
  publishedAt: null,
  publishedPayload: null,
  requestedVersion: null,
  requestedAt: null,
  payload: { metadata, episodes: [], videos: [] },
  review: null,
  titleLocked: false,
  offers: [],
  offerVersion: 0,
})

const workWithRequestedChanges = (): StoredWork => ({
  ...newWork(sampleId('channel', 'odd-socks'), {
    ...initialMetadata('en'),
    title: 'The Understudy Table',
    slug: 'the-understudy-table',
    synopsis: 'Every wedding has one table for people who were invited by mistake.',
    rating: '12+',
    genres: ['Comedy'],
    tags: ['오피스물'],
  }),
  id: sampleId('studio', 'the-understudy-table'),
  version: 3,
  review: { verdict: 'CHANGES_REQUESTED', note: 'The poster shows a brand of cola. Please cover it.' },
})

/** All works that channels edit, newest first. */
export const studioWorks = perWorld(world => [
  workWithRequestedChanges(),
  ...publicCatalog(world).series.map(work => publishedSample(world, work)),
])

const REVIEW_MS = 5000

/**
 * Ends a review that has lasted `REVIEW_MS`. Approves the work, unless its draft has changed in the meantime.
 */
function finishReview(world: World, work: StoredWork) {
  const { requestedAt, requestedVersion, version } = work
  if (requestedAt === null || world.clock() < requestedAt + REVIEW_MS) return
  Object.assign(work, { requestedAt: null, requestedVersion: null })
  if (requestedVersion !== version) return
  work.review = { verdict: 'APPROVED', note: '' }
  work.titleLocked = true
  if (work.status === 'IN_REVIEW') work.status = 'DRAFT'
}

/** Returns a work, and ends its review if that is due. */
export function findStudioWork(world: World, id: string): StoredWork | null {
  const work = studioWorks(world).find(one => one.id === id) ?? null
  if (work) finishReview(world, work)
  return work
}

/** Returns the works of a channel, newest first, and ends their reviews that are due. */
export function studioWorksOf(world: World, channelId: string): StoredWork[] {
  const works = studioWorks(world).filter(work => work.channelId === channelId)
  works.forEach(work => finishReview(world, work))
  return works
}

export function toStudioWork(work: StoredWork): StudioWork {
  const { publishedAt, requestedAt, offers: _, offerVersion: __, publishedPayload, ...rest } = work
  return {
    ...rest,
    digest: createHash('sha256').update(JSON.stringify(work.payload)).digest('hex'),
    publishedAt: isoOrNull(publishedAt),
    reviewRequestedAt: isoOrNull(requestedAt),
    publishedPayload,
    ...(publishedPayload && {
      live: {
        episodeIds: publishedPayload.episodes.map(({ id }) => id),
        videoIds: publishedPayload.videos.map(({ id }) => id),
        slug: publishedPayload.metadata.slug,
      },
    }),
  }
}
