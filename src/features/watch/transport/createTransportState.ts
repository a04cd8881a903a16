import { makeMutable } from 'react-native-reanimated'
import type { VideoPlayer } from '@/platform/video'
import { playStateOf, subscribePlayState } from '../subscribePlayState'

const readTransportState = (player: VideoPlayer) => ({
  state: playStateOf(player),
  /** In seconds; 0 while unknown. */
  total: player.duration > 0 ? player.duration : 0,
  /** The current position, in whole seconds. */
  second: Math.floor(player.currentTime),
  /** True from a seek until the player plays or pauses at the new position. */
  moved: false,
})

type TransportState = ReturnType<typeof readTransportState>

/**
 * The player's state for its controls. During playback it changes once a second; only `played` changes more
 * often.
 */
export function createTransportState(player: VideoPlayer) {
  let known = readTransportState(player)
  const listeners = new Set<() => void>()
  /** The part that has been played, from 0 to 1. */
  const played = makeMutable(0)

  function learn(news: TransportState) {
    const { state, total, second, moved } = known
    if (news.state === state && news.total === total && news.second === second && news.moved === moved) return
    known = news
    listeners.forEach(listener => listener())
  }

  function show(seconds: number, total = known.total) {
    played.set(total > 0 ? Math.min(1, seconds / total) : 0)
    learn({ ...known, total, second: Math.floor(seconds) })
  }

  /** Without a loaded video the player's time is meaningless, so the last known time stays visible. */
  function readTime() {
    const { total } = readTransportState(player)
    if (total > 0) show(player.currentTime, total)
  }

  return {
    played,
    /** Shows the position that the viewer has chosen, before the player has reached it. */
    move(seconds: number) {
      show(seconds)
      learn({ ...known, moved: true })
    },
    now: () => known,
    subscribe(listener: () => void) {
      listeners.add(listener)
      learn({ ...readTransportState(player), state: known.state })
      const unfollow = subscribePlayState(
        player,
        state => learn({ ...known, state, moved: known.moved && state === 'loading' }),
        known.state,
      )
      let settled: ReturnType<typeof setTimeout> | undefined
      const subscriptions = [
        player.addListener('statusChange', () => {
          readTime()
          /** Other listeners may seek when the source becomes ready, so the time is read again after them. */
          clearTimeout(settled)
          settled = setTimeout(readTime)
        }),
        player.addListener('sourceLoad', ({ duration }) =>
          show(player.currentTime, duration > 0 ? duration : readTransportState(player).total),
        ),
      ]
      return () => {
        listeners.delete(listener)
        unfollow()
        clearTimeout(settled)
        subscriptions.forEach(subscription => subscription.remove())
      }
    },
    /**
     * Reads the player's time now, and then every `intervalMs`. With null, reads it only once. Returns the
     * function that stops the timer.
     */
    follow(intervalMs: number | null) {
      readTime()
      const timer = intervalMs === null ? undefined : setInterval(readTime, intervalMs)
      return () => clearInterval(timer)
    },
  }
}
