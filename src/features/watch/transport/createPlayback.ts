import { makeMutable } from 'react-native-reanimated'
import type { VideoPlayer } from '@/platform/video'
import { playStateOf, subscribePlayState } from '../subscribePlayState'

const knownOf = (player: VideoPlayer) => ({
  state: playStateOf(player),
  /** In seconds; 0 while unknown. */
  total: player.duration > 0 ? player.duration : 0,
  /** The whole second that plays. */
  second: Math.floor(player.currentTime),
  /** The viewer has moved it, and it has not come from there yet. */
  moved: false,
})

type Playback = ReturnType<typeof knownOf>

/** What the controls know of a player. It changes once a second at most, while `played` moves on in between. */
export function createPlayback(player: VideoPlayer) {
  let known = knownOf(player)
  const listeners = new Set<() => void>()
  /** From 0 to 1. */
  const played = makeMutable(0)

  function learn(news: Playback) {
    const { state, total, second, moved } = known
    if (news.state === state && news.total === total && news.second === second && news.moved === moved) return
    known = news
    listeners.forEach(listener => listener())
  }

  function show(seconds: number, total = known.total) {
    played.set(total > 0 ? Math.min(1, seconds / total) : 0)
    learn({ ...known, total, second: Math.floor(seconds) })
  }

  /** While a player has nothing loaded its time means nothing, and the last one stays in sight. */
  function readTime() {
    const { total } = knownOf(player)
    if (total > 0) show(player.currentTime, total)
  }

  return {
    played,
    /** Shows the place that the viewer has chosen, before the player has reached it. */
    move(seconds: number) {
      show(seconds)
      learn({ ...known, moved: true })
    },
    now: () => known,
    subscribe(listener: () => void) {
      listeners.add(listener)
      learn({ ...knownOf(player), state: known.state })
      const unfollow = subscribePlayState(
        player,
        state => learn({ ...known, state, moved: known.moved && state === 'loading' }),
        known.state,
      )
      let settled: ReturnType<typeof setTimeout> | undefined
      const subscriptions = [
        player.addListener('statusChange', () => {
          readTime()
          /** A source that has become ready is moved to its place by others who hear of it. */
          clearTimeout(settled)
          settled = setTimeout(readTime)
        }),
        player.addListener('sourceLoad', ({ duration }) =>
          show(player.currentTime, duration > 0 ? duration : knownOf(player).total),
        ),
      ]
      return () => {
        listeners.delete(listener)
        unfollow()
        clearTimeout(settled)
        subscriptions.forEach(subscription => subscription.remove())
      }
    },
    /** Reads the time now and then again at each interval, if there is one. */
    follow(intervalMs: number | null) {
      readTime()
      const timer = intervalMs === null ? undefined : setInterval(readTime, intervalMs)
      return () => clearInterval(timer)
    },
  }
}
