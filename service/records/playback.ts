import type { CastSource } from '@/contract/ownershipConsent'
import type { Playback } from '@/contract/works'
import { videoFileOf } from '../content/videos'
import { HttpError } from '../http/httpError'
import { accessTo, mayWatch } from './access'
import type { findEpisode } from './episodes'
import { mediaVersionOf, progressOf } from './progress'
import { isReleased, mediaUrl, textFor, type Reader } from './reader'
import { episodeSubtitles } from './subtitles'

const EXPIRY_PARAM = 'until'
const HOUR_MS = 3_600_000

export function isUrlExpired({ searchParams }: URL, now: number) {
  const until = searchParams.get(EXPIRY_PARAM)
  return until !== null && !(Number(until) > now)
}

function videoSourceOf({ world, inBrowser }: Reader, file: string): Playback['source'] {
  const until = world.clock() + (world.scenarioSettings.videoUrlMs ?? HOUR_MS)
  return {
    /**
     * The app casts only `MUX` sources to a TV. Browsers get this kind of source so that casting to the
     * simulated TV can be tried.
     */
    kind: inBrowser ? 'MUX' : 'LOCAL',
    url: `${mediaUrl(file)}?${EXPIRY_PARAM}=${until}`,
    expiresAt: new Date(until).toISOString(),
  }
}

/** Returns what a TV needs to play an episode without the phone. */
export function castSourceOf(
  reader: Reader,
  { episode }: ReturnType<typeof findEpisode>,
  languages: readonly string[],
): CastSource {
  if (!mayWatch(reader, episode)) throw new HttpError(403, 'EPISODE_LOCKED', 'This episode is locked.')
  const tracks = episodeSubtitles(episode.id, episode.video)
  return {
    episodeId: episode.id,
    url: mediaUrl(videoFileOf(episode.video).hls),
    contentType: 'application/x-mpegURL',
    expiresAt: new Date(reader.world.clock() + HOUR_MS).toISOString(),
    durationSeconds: episode.durationSeconds,
    subtitles: languages.flatMap(language => tracks.filter(track => track.language === language)),
  }
}

export function playbackOf(
  reader: Reader,
  { work, episode, next }: ReturnType<typeof findEpisode>,
): Playback {
  const access = accessTo(reader, episode)
  const canWatch = mayWatch(reader, episode)
  const { mp4 } = videoFileOf(episode.video)
  const { seconds, revision, writeId, mediaVersionId } = progressOf(reader, episode.id)
  return {
    episodeId: episode.id,
    workSlug: work.slug,
    title: textFor(reader, episode.title),
    source: canWatch ? videoSourceOf(reader, mp4) : null,
    mediaVersionId: canWatch ? mediaVersionOf(episode) : null,
    youtubeUrl: access.state === 'YOUTUBE' ? 'https://www.youtube.com/watch?v=vorda-sample' : null,
    access,
    durationSeconds: episode.durationSeconds,
    progressSeconds: seconds,
    progressRevision: revision,
    progressWriteId: writeId,
    progressMediaVersionId: mediaVersionId,
    nextEpisodeId: next && isReleased(reader, next) ? next.id : null,
    viewCount: reader.world.viewersOf(episode.id).size,
    subtitles: canWatch ? episodeSubtitles(episode.id, episode.video) : [],
  }
}
