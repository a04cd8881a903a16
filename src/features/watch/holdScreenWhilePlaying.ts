import type { KeepAwake } from '@/platform/keepAwake'
import type { VideoPlayer } from '@/platform/video'

/** How long the screen stays on after the player has paused. */
export const KEEP_AWAKE_RELEASE_MS = 3000

/**
 * Keeps the screen on while the player plays. Returns the cleanup function, which lets the screen turn off
 * again.
 */
export function holdScreenWhilePlaying(player: VideoPlayer, service: KeepAwake, tag: string): () => void {
  let held = false
  let release: ReturnType<typeof setTimeout> | undefined

  async function hold(on: boolean) {
    if (on === held) return
    held = on
    try {
      await (on ? service.activate(tag) : service.deactivate(tag))
    } catch {
      // The phone's own screen timeout then applies.
    }
  }
  function run(playing: boolean) {
    clearTimeout(release)
    if (playing) void hold(true)
    else release = setTimeout(() => void hold(false), KEEP_AWAKE_RELEASE_MS)
  }

  run(player.playing)
  const subscription = player.addListener('playingChange', ({ isPlaying }) => run(isPlaying))
  return () => {
    subscription.remove()
    clearTimeout(release)
    void hold(false)
  }
}
