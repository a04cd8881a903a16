import { appActivity } from '@/platform/appActivity'
import type { VideoPlayer } from '@/platform/video'
import { createStore } from '@/rules/createStore'

/**
 * Stores the player's position, which decides what subtitle is shown. While the app is in the background,
 * only the end of the video changes it.
 */
export function createSubtitleClock(player: VideoPlayer) {
  const position = createStore(player.currentTime)

  /** Stores `seconds`, or the player's position if no argument is passed. */
  function update(seconds = player.currentTime) {
    if (appActivity.isActive()) position.set(seconds)
  }
  return {
    read: position.get,
    subscribe: position.subscribe,
    update,
    watch(): () => void {
      update()
      const subscriptions = [
        player.addListener('timeUpdate', () => update()),
        // Hides the last subtitle.
        player.addListener('playToEnd', () => position.set(Infinity)),
      ]
      return () => subscriptions.forEach(subscription => subscription.remove())
    },
  }
}
