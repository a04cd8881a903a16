import type { Playback } from '@/contract/works'
import { clipPlayback, type PlayGate } from '@/rules/watch/clipPlayback'
import type { EpisodeCourse } from './EpisodeCourse'

/** Opens playing, unless the viewer left this very video paused a short while ago. */
export function createEpisodeGate(
  course: EpisodeCourse,
  { episodeId, workSlug, mediaVersionId }: Playback,
  onPosition: (seconds: number) => void,
): PlayGate {
  const { clipIntents } = course.terms
  const kind = `episode:${workSlug}`
  /** The memory knows only videos with a version; another is remembered for as long as it is open. */
  const wanted = mediaVersionId ? clipIntents.read(kind, episodeId, mediaVersionId) : course.wanted
  /** Who comes back to an episode after its end has not asked to see it again. */
  const initial = wanted && !course.finished
  return clipPlayback(course.player, course.position, onPosition, {
    initial,
    allowed: () => !course.held,
    save(playing) {
      course.wanted = playing || course.finished
      clipIntents.write(kind, episodeId, mediaVersionId, course.wanted)
    },
  })
}
