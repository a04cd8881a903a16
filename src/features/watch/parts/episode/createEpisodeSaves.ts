import { ask } from '@/client/ask'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import { network } from '@/platform/network'
import { episodeProgress, episodeStart } from '@/rules/playback/episodeProgress'
import { VIEW_AFTER_SECONDS } from '@/rules/watch/createViewRecorder'
import { quietly, type EpisodeCourse } from './EpisodeCourse'

/** Saves the place in one granted episode, in the viewer's session or, without one, by itself. */
export function createEpisodeSaves(
  course: EpisodeCourse,
  playback: Playback,
  session: ProgressSession | null,
) {
  const { store } = course
  const { viewerId, onPosition } = course.terms
  const { episodeId, progressSeconds, durationSeconds } = playback
  const isCurrent = () => course.playback === playback
  const wasFinished = progressSeconds > 0 && episodeStart(progressSeconds, durationSeconds) === 0

  const saveAlone = episodeProgress(progressSeconds, durationSeconds, async seconds => {
    if (!viewerId) return
    await ask<'saveProgress'>(`/api/me/progress/${encodeURIComponent(episodeId)}`, {
      body: { seconds, expectedUserId: viewerId },
      expectedViewer: viewerId,
      ifLost: 'sendAgain',
    })
  })

  function tell(state = session?.state() ?? 'saved') {
    if (isCurrent()) store.set({ save: state, canRetrySave: session?.canRetry() ?? true })
  }

  /** Saves the given place, or else the last one that is known. Fails when that fails. */
  async function save(seconds = course.position, throttled = false): Promise<void> {
    if (course.ended) course.position = durationSeconds
    const place = course.ended ? durationSeconds : seconds
    onPosition?.(place)
    /** An episode that was watched to its end stays so until it is really watched again. */
    if (wasFinished && !course.moved && place < VIEW_AFTER_SECONDS) return
    try {
      await (session ? session.capture(place, throttled, course.started) : saveAlone(place, throttled))
      tell()
    } catch (error) {
      tell('failed')
      throw error
    }
  }

  async function retry() {
    await (session ? session.retry() : save())
    tell()
  }

  return {
    save,
    retry: () => quietly(retry()),
    /** Follows the session until the answer is called. */
    watch(): () => void {
      if (!session) return () => {}
      const stops = [session.subscribe(tell), network.onReturn(() => void quietly(session.retry()))]
      return () => stops.forEach(stop => stop())
    },
  }
}

export type EpisodeSaves = ReturnType<typeof createEpisodeSaves>
