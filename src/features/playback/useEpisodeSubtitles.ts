import type { VideoPlayer } from '@/platform/video'
import { loadSubtitleCues } from './parts/subtitleFiles'
import { useSubtitles, type SubtitleSeek, type SubtitleSource } from './parts/subtitles/useSubtitles'
import type { SubtitleState } from './SubtitleState'

export type { SubtitleSeek } from './parts/subtitles/useSubtitles'

/** The subtitles of an episode. `onShown` tells whether there are any, so that the player is followed closely. */
export const useEpisodeSubtitles = (
  source: SubtitleSource,
  player: VideoPlayer,
  onShown: (shown: boolean) => void,
  seek: SubtitleSeek,
): SubtitleState => useSubtitles(source, player, onShown, seek, { load: loadSubtitleCues, passing: false })
