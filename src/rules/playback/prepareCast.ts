import { CAST_SUBTITLE_LANGUAGES_MAX, type CastSource } from '@/contract/ownershipConsent'
import type { Playback } from '@/contract/works'
import { castContentId } from './castPhase'
import type { CastMediaInfo, CastTextTrack } from './castReceiver'
import { hlsSegmentFormat } from './probeSegments'
import { subtitleLanguageLabel } from './subtitleLanguageLabel'

export type CastTrackIds = ReadonlyMap<string, number>

export type PreparedCast = Readonly<{
  mediaInfo: CastMediaInfo
  /** The track of the viewer's current subtitle language. */
  textTrackId: number | null
  trackIds: CastTrackIds
}>

export type EpisodeToCast = Pick<
  Playback,
  'episodeId' | 'mediaVersionId' | 'title' | 'durationSeconds' | 'subtitles'
>

type Services = Readonly<{
  castSource: (episodeId: string, subtitleLanguages: string[], viewerId: string | null) => Promise<CastSource>
  /** Returns the absolute URL of a file. Throws if the file may not be opened. */
  mediaUrl: (url: string) => string
  /** Loads the playlist that lists the video's segments. Resolves to null if it does not load in time. */
  probe: (url: string) => Promise<string | null>
}>

/**
 * Returns the subtitle languages to request. The current one comes first, because only a few can be
 * requested.
 */
export const castSubtitleLanguages = (active: string | null, offered: readonly string[]): string[] =>
  [...new Set(active === null ? offered : [active, ...offered])].slice(0, CAST_SUBTITLE_LANGUAGES_MAX)

/** Returns everything that a receiver needs to play the episode on its own. */
export async function prepareCast(
  grant: EpisodeToCast,
  subtitleLanguage: string | null,
  viewerId: string | null,
  { castSource, mediaUrl, probe }: Services,
): Promise<PreparedCast> {
  const { episodeId, mediaVersionId, title, durationSeconds, subtitles = [] } = grant
  const languages = castSubtitleLanguages(
    subtitleLanguage,
    subtitles.map(({ language }) => language),
  )
  const source = await castSource(episodeId, languages, viewerId)
  const mediaTracks = source.subtitles.map(({ language, url }, index): CastTextTrack => ({
    id: index + 1,
    type: 'text',
    subtype: 'subtitles',
    contentId: mediaUrl(url),
    contentType: 'text/vtt',
    language,
    name: subtitleLanguageLabel(language),
  }))
  const streamDuration = source.durationSeconds || durationSeconds
  const trackIds = new Map(mediaTracks.map(({ language, id }) => [language, id]))
  return {
    mediaInfo: {
      contentId: castContentId(episodeId, mediaVersionId),
      contentUrl: source.url,
      contentType: source.contentType,
      streamType: 'buffered',
      ...(streamDuration > 0 && { streamDuration }),
      ...hlsSegmentFormat(await probe(source.url)),
      metadata: { type: 'tvShow', title },
      ...(mediaTracks.length > 0 && { mediaTracks }),
    },
    textTrackId: subtitleLanguage === null ? null : (trackIds.get(subtitleLanguage) ?? null),
    trackIds,
  }
}
