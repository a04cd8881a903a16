import type { Playback } from '@/contract/works'
import { episodeStart } from '@/rules/playback/episodeProgress'
import { clipPlayback, type PlayGate } from '@/rules/watch/clipPlayback'
import { isRunning, runPlayer, type EpisodeCourse } from './EpisodeCourse'

/** Opens playing, unless the viewer left this very video paused a short while ago. */
export function createEpisodeGate(
  course: EpisodeCourse,
  { episodeId, workSlug, mediaVersionId, durationSeconds }: Playback,
  start: number,
  onPosition: (seconds: number) => void,
): PlayGate {
  const { player } = course
  const { clipIntents } = course.terms
  const kind = `episode:${workSlug}`
  /** The memory knows only videos with a version; another is remembered for as long as it is open. */
  const wanted = mediaVersionId ? clipIntents.read(kind, episodeId, mediaVersionId) : course.wanted
  /** Who comes back to an episode after its end has not asked to see it again. */
  const initial = wanted && !course.finished
  course.running = initial

  const gated = {
    get playing() {
      return player.playing
    },
    get currentTime() {
      return player.currentTime
    },
    set currentTime(seconds) {
      player.currentTime = seconds
    },
    play: () => runPlayer(course),
    pause: () => player.pause(),
  }
  return clipPlayback(gated, episodeStart(start, durationSeconds), onPosition, {
    initial,
    allowed: () => !course.held,
    wasPlaying: () => course.finished || isRunning(course),
    save(playing) {
      course.wanted = playing || course.finished
      clipIntents.write(kind, episodeId, mediaVersionId, course.wanted)
    },
  })
}
