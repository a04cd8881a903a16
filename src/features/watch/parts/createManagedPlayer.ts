import { createVideoPlayer, type VideoPlayer, type VideoSource } from '@/platform/video'
import { createStore } from '@/rules/createStore'
import { videoPlayerLifetime } from '../videoPlayerLifetime'

interface Loaded {
  /** The source that the player was last given, as text; null before the first. */
  key: string | null
  ready: boolean
  /** It has been ready since it was given, and no error has followed. */
  initialized: boolean
  failure: { key: string; error: unknown } | null
}

/** Far longer than a page takes from its first drawing to the screen. */
const UNSEEN_MS = 30_000

export const sourceKey = (source: VideoSource | null): string => JSON.stringify(source)

/** One player with what is known of its source, for a component that reads it as a store. */
export function createManagedPlayer(setUp?: (player: VideoPlayer) => void) {
  const player = createVideoPlayer()
  try {
    setUp?.(player)
  } catch (error) {
    player.release()
    throw error
  }

  const loaded = createStore<Loaded>({ key: null, ready: false, initialized: false, failure: null })
  let shown: string | null = null
  let mounts = 0
  let ended = false
  const learn = (news: Partial<Loaded>) => loaded.set({ ...loaded.get(), ...news })

  player.addListener('statusChange', ({ status }) => {
    if (status === 'readyToPlay') learn({ ready: true, initialized: true })
    else learn({ ready: false, initialized: loaded.get().initialized && status !== 'error' })
  })

  const { replace, dispose } = videoPlayerLifetime<VideoSource | null>({
    replaceAsync(source) {
      learn({ key: sourceKey(source), ready: false, initialized: false })
      return player.replaceAsync(source)
    },
    pause: () => player.pause(),
    release: () => player.release(),
  })

  function endUnlessMounted(since: number) {
    if (mounts !== since) return
    ended = true
    void dispose()
  }

  /** React may throw away what it drew first. No component then ends the player. */
  const unseen = setTimeout(() => endUnlessMounted(0), UNSEEN_MS)

  return {
    player,
    replace,
    read: loaded.get,
    subscribe: loaded.subscribe,
    /** Loads the source of the component, unless it is the one it had. */
    async show(source: VideoSource | null): Promise<void> {
      const key = sourceKey(source)
      if (key === shown) return
      shown = key
      learn({ failure: null })
      try {
        await replace(source)
      } catch (error) {
        if (shown === key) learn({ initialized: false, failure: { key, error } })
      }
    },
    /** The answer ends the player, unless the component is back in the same pass. */
    mount() {
      clearTimeout(unseen)
      const mounted = ++mounts
      return () => queueMicrotask(() => endUnlessMounted(mounted))
    },
    /**
     * Lets the player outlive its component for a while, for another one to mount it. The answer tells whether it
     * still waits for that.
     */
    passOn(ms: number): () => boolean {
      const passed = ++mounts
      setTimeout(() => endUnlessMounted(passed), ms)
      return () => mounts === passed && !ended
    },
  }
}

export type ManagedPlayer = ReturnType<typeof createManagedPlayer>
