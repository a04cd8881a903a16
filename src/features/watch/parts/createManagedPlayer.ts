import { createVideoPlayer, type VideoPlayer, type VideoSource } from '@/platform/video'
import { createStore } from '@/rules/createStore'
import { videoPlayerLifetime } from '../videoPlayerLifetime'

interface SourceState {
  /** `sourceKey` of the source that was loaded last; null before the first. */
  key: string | null
  ready: boolean
  /** True once the source was ready to play, until an error occurs or another source is loaded. */
  initialized: boolean
  failure: { key: string; error: unknown } | null
}

/** How long a new player waits for its component to mount before it is released. */
const MOUNT_TIMEOUT_MS = 30_000

export const sourceKey = (source: VideoSource | null): string => JSON.stringify(source)

/** A video player with its loading state, which a component reads through `useSyncExternalStore`. */
export function createManagedPlayer(setUp?: (player: VideoPlayer) => void) {
  const player = createVideoPlayer()
  try {
    setUp?.(player)
  } catch (error) {
    player.release()
    throw error
  }

  const loaded = createStore<SourceState>({ key: null, ready: false, initialized: false, failure: null })
  let shown: string | null = null
  let mounts = 0
  let ended = false
  const learn = (news: Partial<SourceState>) => loaded.set({ ...loaded.get(), ...news })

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

  /** React may discard a first render. No component then releases the player, so this timer does. */
  const mountTimeout = setTimeout(() => endUnlessMounted(0), MOUNT_TIMEOUT_MS)

  return {
    player,
    replace,
    read: loaded.get,
    subscribe: loaded.subscribe,
    /** Loads `source`, unless the player already has it. */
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
    /**
     * Called when the component mounts. Returns the cleanup function, which releases the player unless a
     * component mounts it again at once.
     */
    mount() {
      clearTimeout(mountTimeout)
      const mounted = ++mounts
      return () => queueMicrotask(() => endUnlessMounted(mounted))
    },
    /**
     * Keeps the player for `ms` after its component has unmounted, so that another component can mount it.
     * Returns a function that tells whether the player is still waiting for such a component.
     */
    passOn(ms: number): () => boolean {
      const passed = ++mounts
      setTimeout(() => endUnlessMounted(passed), ms)
      return () => mounts === passed && !ended
    },
  }
}

export type ManagedPlayer = ReturnType<typeof createManagedPlayer>
