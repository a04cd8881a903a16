import { episodeStart } from '@/rules/playback/episodeProgress'
import type { PlayGate } from '@/rules/watch/clipPlayback'
import { quietly, type EpisodeCourse } from './EpisodeCourse'

interface CastHoldOptions {
  gate: () => PlayGate | null
  save: (throttled?: boolean) => Promise<void>
  end: () => void
}

/** Follows the TV that plays the episode, and takes over from it. */
export function createCastHold(course: EpisodeCourse, { gate, save, end }: CastHoldOptions) {
  return {
    /** The wait for a TV has begun or is over; `left` after one that has played. */
    change(left: boolean): void {
      if (!left) {
        gate()?.holdChanged()
        return
      }
      course.happens('leavesTv')
      const place = course.position()
      gate()?.retarget(place)
      gate()?.setPlaying(false)
      gate()?.holdChanged(false)
      if (course.phase() !== 'ended') course.player.currentTime = place
    },
    /** Where the TV starts. */
    start: () => episodeStart(course.position(), course.playback?.durationSeconds ?? 0),
    progress(seconds: number, playing: boolean): void {
      if (!course.playback) return
      course.happens(playing ? 'plays' : 'waits', seconds)
      void quietly(save(true))
    },
    ended: end,
  }
}
