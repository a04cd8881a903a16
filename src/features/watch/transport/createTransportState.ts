import { makeMutable } from 'react-native-reanimated'
import type { VideoPlayer } from '@/platform/video'
import { playStateOf, subscribePlayState } from '../subscribePlayState'

const readTransportState = (player: VideoPlayer) => ({
  state: playStateOf(player),
  /** In seconds; 0 while unknown. */
  duration: player.duration > 0 ? player.duration : 0,
  /** The current position, in whole seconds. */
  currentSecond: Math.floor(player.currentTime),
  /**
   * True from a seek until `state` next changes to "playing" or "paused". On Android, it does so after every
   * seek, because the player reports "loading" in between.
   */
  isSeeking: false,
})

type TransportState = ReturnType<typeof readTransportState>

/**
 * The player's state for its controls. During playback it changes once a second; only `playedFraction`
 * changes more often.
 */
export function createTransportState(player: VideoPlayer) {
  let current = readTransportState(player)
  const listeners = new Set<() => void>()
  // The part that has been played, from 0 to 1.
  const playedFraction = makeMutable(0)

  function update(next: TransportState) {
    const { state, duration, currentSecond, isSeeking } = current
    if (
      next.state === state &&
      next.duration === duration &&
      next.currentSecond === currentSecond &&
      next.isSeeking === isSeeking
    )
      return
    current = next
    listeners.forEach(listener => listener())
  }

  function show(seconds: number, duration = current.duration) {
    playedFraction.set(duration > 0 ? Math.min(1, seconds / duration) : 0)
    update({ ...current, duration, currentSecond: Math.floor(seconds) })
  }

  /** Without a loaded video the player's time is meaningless, so the last known time stays visible. */
  function readTime() {
    const { duration } = readTransportState(player)
    if (duration > 0) show(player.currentTime, duration)
  }

  return {
    playedFraction,
    /** Shows the position that the viewer has chosen, before the player has reached it. */
    showSeekTarget(seconds: number) {
      show(seconds)
      update({ ...current, isSeeking: true })
    },
    get: () => current,
    subscribe(listener: () => void) {
      listeners.add(listener)
      // Leaves `state` to `subscribePlayState`, which ignores short pauses.
      update({ ...readTransportState(player), state: current.state })
      const unsubscribe = subscribePlayState(
        player,
        state => update({ ...current, state, isSeeking: current.isSeeking && state === 'loading' }),
        current.state,
      )
      let rereadTimer: ReturnType<typeof setTimeout> | undefined
      const subscriptions = [
        player.addListener('statusChange', () => {
          readTime()
          // Other listeners may seek when the source becomes ready, so the time is read again after them.
          clearTimeout(rereadTimer)
          rereadTimer = setTimeout(readTime)
        }),
        player.addListener('sourceLoad', ({ duration }) =>
          show(player.currentTime, duration > 0 ? duration : readTransportState(player).duration),
        ),
      ]
      return () => {
        listeners.delete(listener)
        unsubscribe()
        clearTimeout(rereadTimer)
        subscriptions.forEach(subscription => subscription.remove())
      }
    },
    /**
     * Reads the player's time now, and then every `intervalMs`. With null, reads it only once. Returns the
     * function that stops the timer.
     */
    pollTime(intervalMs: number | null) {
      readTime()
      const timer = intervalMs === null ? undefined : setInterval(readTime, intervalMs)
      return () => clearInterval(timer)
    },
  }
}
