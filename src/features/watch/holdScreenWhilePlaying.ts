import type { KeepAwake } from '@/platform/keepAwake'
import type { VideoPlayer } from '@/platform/video'

/** How long the screen stays on after the player has paused. */
export const KEEP_AWAKE_RELEASE_MS = 3000

/**
 * Keeps the screen on while the player plays and during short pauses. Returns the cleanup function, which
 * lets the screen turn off again.
 */
export function holdScreenWhilePlaying(player: VideoPlayer, service: KeepAwake, tag: string): () => void {
  let active = false
  let releaseTimer: ReturnType<typeof setTimeout> | undefined

  async function setActive(on: boolean) {
    if (on === active) return
    active = on
    try {
      await (on ? service.activate(tag) : service.deactivate(tag))
    } catch {
      // The video plays anyway.
    }
  }
  function update(playing: boolean) {
    clearTimeout(releaseTimer)
    if (playing) void setActive(true)
    else releaseTimer = setTimeout(() => void setActive(false), KEEP_AWAKE_RELEASE_MS)
  }

  update(player.playing)
  const subscription = player.addListener('playingChange', ({ isPlaying }) => update(isPlaying))
  return () => {
    subscription.remove()
    clearTimeout(releaseTimer)
    void setActive(false)
  }
}
