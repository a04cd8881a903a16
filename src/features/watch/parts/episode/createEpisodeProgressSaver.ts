import { askAs } from '@/client/ask'
import type { ProgressSession } from '@/client/progress/progressSession'
import type { Playback } from '@/contract/works'
import { network } from '@/platform/network'
import { episodeProgress } from '@/rules/playback/episodeProgress'
import type { EpisodePlayback } from './EpisodePlayback'

/** Ignores a failure, because `ProgressSaveNotice` already shows it. */
const ignoreFailure = (task: Promise<unknown>) => void task.catch(() => null)

/**
 * Saves the viewer's position in one episode. Without a progress session, the position is sent directly to
 * the service. A guest's position is not sent, only passed to `onPosition`.
 */
export function createEpisodeProgressSaver(
  episode: EpisodePlayback,
  playback: Playback,
  session: ProgressSession | undefined,
) {
  const { viewerId, onPosition } = episode.inputs
  const { episodeId, progressSeconds, durationSeconds } = playback

  const saveDirectly = episodeProgress(progressSeconds, durationSeconds, async seconds => {
    if (!viewerId) return
    await askAs(viewerId)<'saveProgress'>(`/api/me/progress/${encodeURIComponent(episodeId)}`, {
      body: { seconds, expectedUserId: viewerId },
      ifLost: 'sendAgain',
    })
  })

  function showSaveState(state = session?.state() ?? 'saved') {
    // Ignores a late result after the episode was closed or opened again.
    if (episode.playback !== playback) return
    episode.store.set({ save: state, canRetrySave: session?.canRetry() ?? true })
  }

  /** Saves the last known position. Rejects when that fails. */
  async function save(throttled = false): Promise<void> {
    const position = episode.position()
    onPosition(position, episode.gate?.wantsToPlay() ?? true)
    // So far nothing has played, or only the first seconds of an episode that the viewer had finished.
    if (['opened', 'reopened'].includes(episode.phase())) return
    try {
      await (session ? session.capture(position, throttled) : saveDirectly(position, throttled))
      showSaveState()
    } catch (error) {
      showSaveState('failed')
      throw error
    }
  }

  async function retry() {
    await (session ? session.retry() : save())
    showSaveState()
  }

  return {
    save,
    saveQuietly: (throttled?: boolean) => ignoreFailure(save(throttled)),
    retry: () => ignoreFailure(retry()),
    /**
     * Shows the session's save state, and retries when the network is back. Returns the unsubscribe function.
     */
    watch(): () => void {
      if (!session) return () => {}
      const stops = [
        session.subscribe(showSaveState),
        network.onReconnect(() => ignoreFailure(session.retry())),
      ]
      return () => stops.forEach(stop => stop())
    },
  }
}

export type EpisodeProgressSaver = ReturnType<typeof createEpisodeProgressSaver>
