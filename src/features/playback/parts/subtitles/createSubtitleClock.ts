import { appActivity } from '@/platform/appActivity'
import type { VideoPlayer } from '@/platform/video'
import { createStore } from '@/rules/createStore'

/** The place whose subtitles show. It follows the player while the viewer looks. */
export function createSubtitleClock(player: VideoPlayer) {
  const place = createStore(player.currentTime)

  function move(seconds: number) {
    if (appActivity.isActive()) place.set(seconds)
  }
  return {
    read: place.get,
    subscribe: place.subscribe,
    /** Without a place the player's own counts. */
    seek: (seconds = player.currentTime) => move(seconds),
    watch(): () => void {
      move(player.currentTime)
      const subscriptions = [
        player.addListener('timeUpdate', () => move(player.currentTime)),
        /** The last words have been said. */
        player.addListener('playToEnd', () => place.set(Infinity)),
      ]
      return () => subscriptions.forEach(subscription => subscription.remove())
    },
  }
}
