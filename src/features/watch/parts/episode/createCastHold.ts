import { inUpNextWindow } from '@/rules/watch/inUpNextWindow'
import type { PlayGate } from '@/rules/watch/clipPlayback'
import { episodeStart } from '@/rules/playback/episodeProgress'
import { quietly, type EpisodeCourse } from './EpisodeCourse'

interface CastHoldOptions {
  gate: () => PlayGate | null
  save: (seconds: number, throttled?: boolean) => Promise<void>
  end: () => void
}

/** Keeps the phone's player still while a TV plays the episode, and follows the TV meanwhile. */
export function createCastHold(course: EpisodeCourse, { gate, save, end }: CastHoldOptions) {
  const { player, store } = course
  /** The hold was more than the wait to learn whether there is a TV. */
  let wasCasting = false
  let tv = { holdLocal: false, casting: false }

  function returnToPhone(open: PlayGate) {
    wasCasting = false
    const place = course.ended ? null : course.position
    course.castReturn = place
    if (place !== null) open.retarget(place)
    open.setPlaying(false)
    course.held = false
    open.holdChanged(false)
    if (place !== null) player.currentTime = place
  }

  /** Brings the gate in line with the TV. To be called for each new gate. */
  function apply() {
    const open = gate()
    if (!open) return
    if (tv.holdLocal) {
      course.held = true
      wasCasting ||= tv.casting
      open.holdChanged()
    } else if (wasCasting) {
      returnToPhone(open)
    } else if (course.held) {
      course.held = false
      open.holdChanged()
    }
  }

  return {
    apply,
    change(holdLocal: boolean, casting: boolean): void {
      tv = { holdLocal, casting }
      apply()
    },

    /** Where the TV starts. */
    start(): number {
      const duration = course.playback?.durationSeconds ?? 0
      return episodeStart(course.ended ? 0 : course.position, duration)
    },

    progress(seconds: number, playing: boolean): void {
      const { playback } = course
      if (!playback) return
      /** Whoever holds the TV's remote may start an episode again that has ended. */
      if (course.ended) {
        course.ended = false
        course.finished = false
        store.set({ ended: false })
      }
      if (playing) course.started = true
      course.position = seconds
      store.set({ upNext: inUpNextWindow(seconds, playback.durationSeconds) })
      void quietly(save(seconds, true))
    },

    ended(): void {
      if (course.playback) end()
    },
  }
}
