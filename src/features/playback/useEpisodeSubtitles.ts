import type { VideoPlayer } from '@/platform/video'
import { loadSubtitleCues } from './parts/subtitleFiles'
import { useSubtitles, type SubscribeToSeeks, type SubtitleSource } from './parts/subtitles/useSubtitles'
import type { SubtitleState } from './SubtitleState'

/** The subtitles of an episode. `onShown` is called with true when there are any. */
export const useEpisodeSubtitles = (
  source: SubtitleSource,
  player: VideoPlayer,
  onShown: (shown: boolean) => void,
  onJump: SubscribeToSeeks,
): SubtitleState =>
  useSubtitles(source, player, onShown, onJump, { load: loadSubtitleCues, forSpecialVideo: false })
