import type { PublicWorkSpecial, PublicWorkVideo } from '@/contract/works'
import type { SampleSeries, SampleShort, SampleSpecial } from '../content/types'
import { videoFileOf } from '../content/videos'
import { ageLocked } from './access'
import { mediaVersionOf } from './progress'
import { sampleDayToIso, mediaUrl, textFor, type Reader } from './reader'
import { videoSubtitles } from './subtitles'

type VideoItem = Pick<
  SampleShort,
  'id' | 'title' | 'description' | 'durationSeconds' | 'thumbnail' | 'video' | 'episodeId'
> & { releasedOn: number }

/** Returns a video as viewers see it. If it is age-locked, its URL is empty. */
function publicVideo(reader: Reader, work: SampleSeries, item: VideoItem) {
  const adult = work.rating === '19'
  const locked = ageLocked(reader, { adult })
  const { mp4 } = videoFileOf(item.video)
  return {
    id: item.id,
    workId: work.id,
    title: textFor(reader, item.title),
    description: textFor(reader, item.description),
    episodeId: item.episodeId,
    durationSeconds: item.durationSeconds,
    thumbnailUrl: mediaUrl(item.thumbnail),
    sourceKind: 'LOCAL' as const,
    streamUrl: locked ? '' : mediaUrl(mp4),
    adult,
    ageLocked: locked,
    mediaVersionId: mediaVersionOf(item),
    publishedAt: sampleDayToIso(reader, item.releasedOn),
    subtitles: locked ? [] : videoSubtitles(item.id, item.video),
  }
}

export const shortVideo = (reader: Reader, work: SampleSeries, short: SampleShort): PublicWorkVideo => ({
  ...publicVideo(reader, work, { ...short, releasedOn: short.publishedOn }),
  kind: short.trailer ? 'TRAILER' : 'CLIP',
})

export const trailerVideo = (reader: Reader, work: SampleSeries, trailer: SampleShort): PublicWorkVideo => ({
  ...shortVideo(reader, work, trailer),
  kind: 'TRAILER',
})

export const specialVideo = (
  reader: Reader,
  work: SampleSeries,
  special: SampleSpecial & { releasedOn: number },
): PublicWorkSpecial => ({
  ...publicVideo(reader, work, { ...special, episodeId: special.afterEpisodeId }),
  kind: 'SPECIAL',
  specialKind: special.kind,
})
