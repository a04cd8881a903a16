import { appActivity } from '@/platform/appActivity'
import type { VideoPlayer } from '@/platform/video'
import { createStore } from '@/rules/createStore'

/**
 * Stores the player's position, which decides what subtitle is shown. It is not updated while the app is in
 * the background.
 */
export function createSubtitleClock(player: VideoPlayer) {
  const place = createStore(player.currentTime)

  function move(seconds: number) {
    if (appActivity.isActive()) place.set(seconds)
  }
  return {
    read: place.get,
    subscribe: place.subscribe,
    /** Updates the position after a seek. Without an argument, reads it from the player. */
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
