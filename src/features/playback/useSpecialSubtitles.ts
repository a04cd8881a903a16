import type { VideoPlayer } from '@/platform/video'
import { loadSpecialSubtitleCues } from './parts/subtitleFiles'
import { useSubtitles, type SubscribeToSeeks, type SubtitleSource } from './parts/subtitles/useSubtitles'
import type { SubtitleState } from './SubtitleState'

/** The subtitles of a trailer or special video. A language picked here does not apply to episodes. */
export const useSpecialSubtitles = (
  source: SubtitleSource,
  player: VideoPlayer,
  onShown: (shown: boolean) => void,
  onJump: SubscribeToSeeks,
): SubtitleState =>
  useSubtitles(source, player, onShown, onJump, { load: loadSpecialSubtitleCues, forSpecialVideo: true })
