import type { PublicWorkSpecial, PublicWorkVideo } from '@/contract/works'
import type { SampleSeries, SampleShort, SampleSpecial } from '../content/types'
import { videoFileOf } from '../content/videos'
import { ageLocked } from './access'
import { mediaVersionOf } from './progress'
import { sampleDayToIso, mediaUrl, textFor, type Reader } from './reader'
import { videoSubtitles } from './subtitles'

type Shown = Pick<
  SampleShort,
  'id' | 'title' | 'description' | 'durationSeconds' | 'thumbnail' | 'video' | 'episodeId'
> & { releasedOn: number }

/** Returns a video as viewers see it. If it is age-locked, its URL is empty. */
function publicVideo(reader: Reader, work: SampleSeries, shown: Shown) {
  const adult = work.rating === '19'
  const locked = ageLocked(reader, { adult: adult || undefined })
  const { mp4 } = videoFileOf(shown.video)
  return {
    id: shown.id,
    workId: work.id,
    title: textFor(reader, shown.title),
    description: textFor(reader, shown.description),
    episodeId: shown.episodeId,
    durationSeconds: shown.durationSeconds,
    thumbnailUrl: mediaUrl(shown.thumbnail),
    sourceKind: 'LOCAL' as const,
    streamUrl: locked ? '' : mediaUrl(mp4),
    adult,
    ageLocked: locked,
    mediaVersionId: mediaVersionOf(shown),
    publishedAt: sampleDayToIso(reader, shown.releasedOn),
    subtitles: locked ? [] : videoSubtitles(shown.id, shown.video),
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
