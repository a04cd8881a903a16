import { appActivity } from '@/platform/appActivity'
import type { VideoPlayer } from '@/platform/video'
import { createStore } from '@/rules/createStore'

/** The position in the video whose subtitle is shown. Follows the player while the app is active. */
export function createSubtitleClock(player: VideoPlayer) {
  const place = createStore(player.currentTime)

  function move(seconds: number) {
    if (appActivity.isActive()) place.set(seconds)
  }
  return {
    read: place.get,
    subscribe: place.subscribe,
    /** Defaults to the player's position. */
    seek: (seconds = player.currentTime) => move(seconds),
    watch(): () => void {
      move(player.currentTime)
      const subscriptions = [
        player.addListener('timeUpdate', () => move(player.currentTime)),
        /** Hides the last subtitle. */
        player.addListener('playToEnd', () => place.set(Infinity)),
      ]
      return () => subscriptions.forEach(subscription => subscription.remove())
    },
  }
}
