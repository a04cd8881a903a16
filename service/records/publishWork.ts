import type { ContentPayload } from '@/contract/studioWorks'
import { toTimestamp, releaseDatePending } from '@/contract/releaseDate'
import { DEFAULT_EPISODE_PRICE } from '@/contract/episodePrice'
import type {
  SampleEpisode,
  SampleSeries,
  SampleShort,
  SampleSpecial,
  SampleText,
  VideoFile,
} from '../content/types'
import { videoFileOf } from '../content/videos'
import type { World } from '../world/createWorld'
import { perWorld } from '../world/perWorld'
import { msToSampleDay } from './reader'
import { publicCatalog } from './publicCatalog'
import type { StoredWork } from './studioWorks'
import { filesForWork, type WorkFile } from './workFiles'
import { RATING_LABELS } from './works'

type Rating = SampleSeries['rating']

const RATING_NAMES = new Map(Object.entries(RATING_LABELS).map(([rating, name]) => [name, rating as Rating]))

interface Texts {
  title: string
  translations?: Partial<Record<string, { title?: string; description?: string; synopsis?: string }>>
  description?: string
  synopsis?: string
}

/** Returns a text in English and Korean. If there is no translation, both texts are the original. */
function bilingualText(
  { metadata }: ContentPayload,
  texts: Texts,
  field: 'title' | 'description' | 'synopsis',
): SampleText {
  const source = metadata.metadataSourceLanguage ?? metadata.sourceLanguage
  const originalText = texts[field] ?? ''
  const inLanguage = (language: 'en' | 'ko') =>
    (source !== language && texts.translations?.[language]?.[field]) || originalText
  return { en: inLanguage('en'), ko: inLanguage('ko') }
}

type Item = ContentPayload['episodes'][number] | ContentPayload['videos'][number]

const MISSING_VIDEO: VideoFile = { mp4: '', hls: '', durationSeconds: 0, width: 0, height: 0, subtitles: [] }

const publishedContent = perWorld(() => ({
  series: new Map<string, SampleSeries>(),
  items: new Map<string, SampleEpisode | SampleSpecial>(),
  shorts: new Map<string, SampleShort>(),
}))

/**
 * Stores which series, episodes and shorts of a work viewers can see now. Returns these and all stored
 * earlier, so that hidden content keeps its release date and views when it is published again.
 */
function rememberPublishedContent(world: World, workId: string) {
  const pastContent = publishedContent(world)
  const { series, shorts } = publicCatalog(world)
  for (const work of series.filter(({ id }) => id === workId)) {
    pastContent.series.set(work.id, work)
    for (const item of [...work.episodes, ...work.specials]) pastContent.items.set(item.id, item)
  }
  for (const short of shorts.filter(({ seriesId }) => seriesId === workId))
    pastContent.shorts.set(short.id, short)
  return pastContent
}

/**
 * Converts a draft to the series and shorts that viewers see. Items that were published before keep their
 * release date and views.
 */
function contentForViewers(
  world: World,
  { id, channelId, offers }: StoredWork,
  payload: ContentPayload,
  pastContent: ReturnType<typeof rememberPublishedContent>,
  { allowMissingVideo }: { allowMissingVideo: boolean },
) {
  const previousSeries = pastContent.series.get(id)
  const { metadata } = payload
  const files = new Map(filesForWork(world, id).map(file => [file.asset.id, file]))
  const fileOf = (asset: string | null): WorkFile | undefined => files.get(asset ?? '')
  const pictureOf = (asset: string | null) => fileOf(asset)?.asset.previewUrl ?? ''
  const today = msToSampleDay(world, world.clock())
  const rating = RATING_NAMES.get(metadata.rating) ?? 'ALL'

  function priceOf(item: Item) {
    const offer = offers.find(one => one.unit === 'EPISODE' && one.episodeIds[0] === item.id)
    return offer?.coins ?? item.priceCoins ?? DEFAULT_EPISODE_PRICE
  }
  const releaseDayOf = ({ releaseAt }: Item, previousDay: number | null | undefined) => {
    if (releaseDatePending(releaseAt)) return null
    const at = toTimestamp(releaseAt)
    // Without a date, an item that is already released keeps its release date. Any other item is released
    // now.
    return at === null ? Math.min(previousDay ?? today, today) : msToSampleDay(world, at)
  }
  const visibleItems = <Entry extends Item>(items: readonly Entry[]) =>
    items.flatMap(item => {
      const video = fileOf(item.videoAssetId)?.video ?? (allowMissingVideo ? MISSING_VIDEO : null)
      if (!video || item.hidden) return []
      const commonFields = {
        id: item.id ?? '',
        title: bilingualText(payload, item, 'title'),
        description: bilingualText(payload, item, 'description'),
        durationSeconds: videoFileOf(video).durationSeconds,
        thumbnail: pictureOf(item.thumbnailAssetId),
        video,
        ...((item.adult ?? rating === '19') && { adult: true as const }),
      }
      return [{ item, commonFields }]
    })

  const series: SampleSeries = {
    // Keeps `blurredPoster`, even if the poster changes, because this service can't blur pictures.
    ...previousSeries,
    id,
    channelId,
    slug: metadata.slug,
    kind: metadata.kind,
    title: bilingualText(payload, metadata, 'title'),
    synopsis: bilingualText(payload, metadata, 'synopsis'),
    year: metadata.year,
    rating,
    genres: metadata.genres,
    tags: metadata.tags ?? [],
    poster: pictureOf(metadata.posterAssetId),
    hero: pictureOf(metadata.heroAssetId ?? metadata.posterAssetId),
    sourceLanguage: metadata.sourceLanguage === 'ko' ? 'ko' : 'en',
    views: previousSeries?.views ?? 0,
    episodes: visibleItems(payload.episodes)
      .map(({ item, commonFields }): SampleEpisode => ({
        ...commonFields,
        number: item.number,
        releasedOn: releaseDayOf(item, pastContent.items.get(commonFields.id)?.releasedOn),
        price: item.free || item.number === 0 ? 0 : priceOf(item),
      }))
      .sort((a, b) => a.number - b.number),
    specials: visibleItems(payload.videos).flatMap(({ item, commonFields }) =>
      item.kind === 'SPECIAL'
        ? {
            ...commonFields,
            kind: item.specialKind ?? 'BEHIND',
            afterEpisodeId: item.afterEpisodeId ?? null,
            releasedOn: releaseDayOf(item, pastContent.items.get(commonFields.id)?.releasedOn),
            // A special whose `free` is undefined costs nothing.
            price: item.free === false ? priceOf(item) : 0,
          }
        : [],
    ),
  }
  const shorts = visibleItems(payload.videos).flatMap(({ item, commonFields }): SampleShort | [] =>
    item.kind === 'SPECIAL'
      ? []
      : {
          ...commonFields,
          seriesId: id,
          episodeId: item.episodeId,
          publishedOn: pastContent.shorts.get(commonFields.id)?.publishedOn ?? today,
          views: pastContent.shorts.get(commonFields.id)?.views ?? 0,
          ...(item.kind === 'TRAILER' && { trailer: true as const }),
        },
  )
  return { series, shorts }
}

/** Returns the saved draft as viewers would see it, including items without a video. */
export const previewOf = (world: World, work: StoredWork) =>
  contentForViewers(world, work, work.payload, rememberPublishedContent(world, work.id), {
    allowMissingVideo: true,
  })

/** Hides a work from viewers, and remembers its release dates and views. */
export function removeFromCatalog(world: World, workId: string) {
  rememberPublishedContent(world, workId)
  const catalog = publicCatalog(world)
  catalog.series = catalog.series.filter(({ id }) => id !== workId)
  catalog.shorts = catalog.shorts.filter(({ seriesId }) => seriesId !== workId)
}

/** Replaces a work in the catalog with its last published version. */
export function publishToCatalog(world: World, work: StoredWork) {
  if (!work.publishedPayload) return
  const pastContent = rememberPublishedContent(world, work.id)
  const { series, shorts } = contentForViewers(world, work, work.publishedPayload, pastContent, {
    allowMissingVideo: false,
  })
  removeFromCatalog(world, work.id)
  publicCatalog(world).series.push(series)
  publicCatalog(world).shorts.push(...shorts)
}
