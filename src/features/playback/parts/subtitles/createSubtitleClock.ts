import { appActivity } from '@/platform/appActivity'
import type { VideoPlayer } from '@/platform/video'
import { createStore } from '@/rules/createStore'

/**
 * Stores the player's position, which decides what subtitle is shown. It is not updated while the app is in
 * the background.
 */
export function createSubtitleClock(player: VideoPlayer) {
  const position = createStore(player.currentTime)

  function setPosition(seconds: number) {
    if (appActivity.isActive()) position.set(seconds)
  }
  return {
    read: position.get,
    subscribe: position.subscribe,
    /** Updates the position after a seek. Without an argument, reads it from the player. */
    seek: (seconds = player.currentTime) => setPosition(seconds),
    watch(): () => void {
      setPosition(player.currentTime)
      const subscriptions = [
        player.addListener('timeUpdate', () => setPosition(player.currentTime)),
        /** Hides the last subtitle. */
        player.addListener('playToEnd', () => position.set(Infinity)),
      ]
      return () => subscriptions.forEach(subscription => subscription.remove())
    },
  }
}
