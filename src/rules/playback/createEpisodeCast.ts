import { castPhaseOf, isCastRunning, type CastPhase } from './castPhase'
import type { CastClient, CastMediaStatus } from './castReceiver'
import type { PreparedCast } from './prepareCast'

export const PROGRESS_INTERVAL_SECONDS = 5

type EpisodeCastOptions = Readonly<{
  client: CastClient
  contentId: string
  prepare: () => Promise<PreparedCast>
  /** Where to start, in seconds. */
  start: () => number
  onPhase: (phase: CastPhase, error?: unknown) => void
  onProgress: (seconds: number, playing: boolean) => void
  onEnded: () => void
}>

/**
 * Plays one episode on a receiver. If the receiver already plays it, the phone joins, otherwise it loads the
 * episode.
 */
export function createEpisodeCast(options: EpisodeCastOptions) {
  const { client, contentId, prepare, start, onPhase, onProgress, onEnded } = options
  let disposed = false
  let phase: CastPhase = 'none'
  // True when the receiver has reported this episode since the last load. Earlier reports may be about
  // another video.
  let isReported = false
  let endReported = false
  // Counts the loads, so that an earlier load that ends late does not report its result.
  let latestLoad = 0

  function report(nextPhase: CastPhase, error?: unknown) {
    if (nextPhase === phase && error === undefined) return
    phase = nextPhase
    onPhase(nextPhase, error)
  }

  function observe(status: CastMediaStatus | null) {
    if (disposed || phase === 'loading') return
    const nextPhase = castPhaseOf(status, contentId)
    if (nextPhase === null) {
      if (isReported) report('none')
      return
    }
    // If the episode ended or failed on the receiver before this phone connected, that is not reported,
    // because `joinOrLoad` loads the episode again.
    if (latestLoad === 0 && !isReported && !isCastRunning(nextPhase)) return
    isReported = true
    // `onEnded` is called once for each end, which the receiver may report repeatedly.
    const endsNow = nextPhase === 'ended' && !endReported
    endReported = nextPhase === 'ended'
    if (nextPhase !== 'ended' || endsNow) report(nextPhase)
    if (endsNow) onEnded()
  }

  function observeProgress(seconds: number) {
    if (disposed || !isReported || !Number.isFinite(seconds) || !isCastRunning(phase)) return
    onProgress(seconds, phase === 'playing')
  }

  const readStatus = () => client.getMediaStatus().catch(() => null) // a failed request counts as no status

  async function load() {
    const loadNumber = ++latestLoad
    const isCurrent = () => !disposed && latestLoad === loadNumber
    isReported = false
    endReported = false
    report('loading')
    try {
      const { mediaInfo, textTrackId } = await prepare()
      if (!isCurrent()) return
      await client.loadMedia({ mediaInfo, startTime: Math.max(0, start()), autoplay: true })
      if (!isCurrent()) return
      if (textTrackId !== null) await client.setActiveTrackIds([textTrackId]).catch(() => null) // plays without subtitles
    } catch (error) {
      if (!isCurrent()) return
      report('failed', error)
      return
    }
    if (!isCurrent()) return
    report('buffering')
    observe(await readStatus())
  }

  async function joinOrLoad() {
    const status = await readStatus()
    if (disposed || latestLoad > 0) return
    if (!isCastRunning(castPhaseOf(status, contentId))) {
      if (!isReported) await load()
      return
    }
    observe(status)
    if (typeof status?.streamPosition === 'number') observeProgress(status.streamPosition)
  }

  const subscriptions = [
    client.onMediaStatusUpdated(observe),
    client.onMediaProgressUpdated(observeProgress, PROGRESS_INTERVAL_SECONDS),
  ]
  void joinOrLoad()

  return {
    retry(): void {
      if (!disposed) void load()
    },

    /** Stops listening. The receiver continues to play. */
    dispose(): void {
      if (disposed) return
      disposed = true
      for (const subscription of subscriptions) subscription.remove()
    },
  }
}
