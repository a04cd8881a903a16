import type { Playback } from '@/contract/works'
import { episodeIntent } from '@/rules/shorts/createClipIntents'
import { clipPlayback, type PlayGate, type PlayGateOptions } from '@/rules/watch/clipPlayback'
import type { EpisodeCourse } from './EpisodeCourse'

/** Opens playing, unless the viewer left this very video paused a short while ago. */
export function createEpisodeGate(
  course: EpisodeCourse,
  { episodeId, workSlug, mediaVersionId }: Playback,
  onPosition: (seconds: number) => void,
  goesOn: PlayGateOptions['goesOn'],
): PlayGate {
  const { clipIntents } = course.terms
  const kind = episodeIntent(workSlug)
  /** The memory knows only videos with a version; another is remembered for as long as it is open. */
  const remembered = mediaVersionId ? clipIntents.read(kind, episodeId, mediaVersionId) : course.wanted
  /** What was done in the mini player is the latest wish. */
  const wanted = goesOn ? course.player.running : remembered
  /** Who comes back to an episode after its end has not asked to see it again. */
  const initial = wanted && !course.finished
  return clipPlayback(course.player, course.position, onPosition, {
    initial,
    allowed: () => !course.held,
    goesOn,
    save(playing) {
      course.wanted = playing || course.finished
      clipIntents.write(kind, episodeId, mediaVersionId, course.wanted)
    },
  })
}
