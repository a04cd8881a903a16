import type { Playback, WorkDetail } from '@/contract/works'
import { contentThumbnail } from '@/rules/episodes/ageLock'
import type { MiniPlayerTarget } from '@/rules/playback/miniPlayer'
import { stageEpisode } from './stageEpisode'

/** Returns what the mini player needs to go on playing a minimized watch page's episode. */
export function miniPlayerTarget(
  playback: Playback,
  { work, ...items }: WorkDetail,
  viewerId: string | null,
  /** Position and state of the watch page's player. */
  player: Pick<MiniPlayerTarget, 'seconds' | 'playing'>,
): MiniPlayerTarget {
  const { episodeId, mediaVersionId, workSlug, title } = playback
  const item = stageEpisode(playback, items)
  return {
    episodeId,
    mediaVersionId,
    viewerId,
    workSlug,
    title,
    workTitle: work.title,
    artwork: item ? contentThumbnail(item, work.rating, work.heroUrl) : work.heroUrl || null,
    seconds: player.seconds,
    playing: player.playing,
  }
}
