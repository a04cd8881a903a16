import type { Playback } from '@/contract/works'
import { episodeIntent } from '@/rules/shorts/createClipIntents'
import { clipPlayback, type PlayGate, type PlayGateOptions } from '@/rules/watch/clipPlayback'
import type { EpisodeCourse } from './EpisodeCourse'

interface EpisodeGateOptions extends Pick<PlayGateOptions, 'goesOn'> {
  course: EpisodeCourse
  playback: Playback
  /** The player's gate until now. */
  before: PlayGate | null
  onPosition: (seconds: number) => void
}

/** Opens playing, unless the viewer left this very video paused a short while ago. */
export function createEpisodeGate({ course, playback, before, onPosition, goesOn }: EpisodeGateOptions) {
  const { episodeId, workSlug, mediaVersionId } = playback
  const { clipIntents } = course.terms
  const kind = episodeIntent(workSlug)
  /** The memory knows only videos with a version; another is remembered for as long as it is open. */
  const remembered =
    mediaVersionId || !before ? clipIntents.read(kind, episodeId, mediaVersionId) : before.wanted()
  /** What was done in the mini player is the latest wish. */
  const wanted = goesOn ? course.player.running : remembered
  const atEnd = () => course.phase() === 'ended'
  return clipPlayback(course.player, course.position(), onPosition, {
    /** Who comes back to an episode after its end has not asked to see it again. */
    initial: wanted && !atEnd(),
    allowed: () => !course.terms.held,
    goesOn,
    /** To stop at the end is no pause. */
    save: playing => clipIntents.write(kind, episodeId, mediaVersionId, playing || atEnd()),
  })
}
