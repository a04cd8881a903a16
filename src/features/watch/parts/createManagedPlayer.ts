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

  const sourceState = createStore<SourceState>({ key: null, ready: false, initialized: false, failure: null })
  let requestedKey: string | null = null
  let mountCount = 0
  let disposed = false
  const update = (changes: Partial<SourceState>) => sourceState.set({ ...sourceState.get(), ...changes })

  player.addListener('statusChange', ({ status }) => {
    // At the end of a video the player is no longer ready, but `initialized` stays true.
    if (status === 'readyToPlay') update({ ready: true, initialized: true })
    else update({ ready: false, initialized: sourceState.get().initialized && status !== 'error' })
  })

  const { replace, dispose } = videoPlayerLifetime<VideoSource | null>({
    replaceAsync(source) {
      update({ key: sourceKey(source), ready: false, initialized: false })
      return player.replaceAsync(source)
    },
    pause: () => player.pause(),
    release: () => player.release(),
  })

  /** Releases the player, unless a component has mounted it since `mountCount` was `previousCount`. */
  function disposeUnlessMounted(previousCount: number) {
    if (mountCount !== previousCount) return
    disposed = true
    void dispose()
  }

  // React may discard a first render. No component then releases the player, so this timer does.
  const mountTimeout = setTimeout(() => disposeUnlessMounted(0), MOUNT_TIMEOUT_MS)

  return {
    player,
    replace,
    read: sourceState.get,
    subscribe: sourceState.subscribe,
    /** Loads `source`, unless the last call had the same one. */
    async load(source: VideoSource | null): Promise<void> {
      const key = sourceKey(source)
      if (key === requestedKey) return
      requestedKey = key
      update({ failure: null })
      try {
        await replace(source)
      } catch (error) {
        if (requestedKey === key) update({ initialized: false, failure: { key, error } })
      }
    },
    /**
     * Called when the component mounts. Returns the cleanup function, which releases the player unless a
     * component mounts it again at once.
     */
    mount() {
      clearTimeout(mountTimeout)
      const currentCount = ++mountCount
      return () => queueMicrotask(() => disposeUnlessMounted(currentCount))
    },
    /**
     * Keeps the player for `ms` after its component has unmounted, so that another component can mount it.
     * Returns a function that tells whether the player is still waiting for such a component.
     */
    keepAlive(ms: number): () => boolean {
      // Counts like a mount, so that the component does not release the player when it unmounts.
      const currentCount = ++mountCount
      setTimeout(() => disposeUnlessMounted(currentCount), ms)
      return () => mountCount === currentCount && !disposed
    },
  }
}

export type ManagedPlayer = ReturnType<typeof createManagedPlayer>
