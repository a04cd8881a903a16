import type { KeepAwake } from '@/platform/keepAwake'
import type { VideoPlayer } from '@/platform/video'

/** A shorter pause leaves the screen on throughout. */
export const KEEP_AWAKE_RELEASE_MS = 3000

type Timer = ReturnType<typeof setTimeout>

interface Timers {
  set(callback: () => void, ms: number): Timer
  clear(timer: Timer): void
}

type HeldPlayer = Pick<VideoPlayer, 'playing' | 'addListener'>

const PLATFORM_TIMERS: Timers = {
  set: (callback, ms) => setTimeout(callback, ms),
  clear: timer => clearTimeout(timer),
}

/** Keeps the screen on while the player plays; the answer ends it at once. */
export function holdScreenWhilePlaying(
  player: HeldPlayer,
  service: KeepAwake,
  tag: string,
  timers = PLATFORM_TIMERS,
): () => void {
  let held = false
  let release: Timer | null = null

  async function hold(on: boolean) {
    if (on === held) return
    held = on
    try {
      await (on ? service.activate(tag) : service.deactivate(tag))
    } catch {
      // The video plays on under the phone's own timeout.
    }
  }
  function stay() {
    if (release !== null) timers.clear(release)
    release = null
  }
  function run(playing: boolean) {
    if (playing) {
      stay()
      void hold(true)
    } else if (held) {
      release ??= timers.set(() => {
        release = null
        void hold(false)
      }, KEEP_AWAKE_RELEASE_MS)
    }
  }

  run(player.playing)
  const subscription = player.addListener('playingChange', ({ isPlaying }) => run(isPlaying))
  return () => {
    subscription.remove()
    stay()
    void hold(false)
  }
}
