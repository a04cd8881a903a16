import { useEffect, useState, useSyncExternalStore } from 'react'
import { headphones } from '@/platform/headphones'
import type { VideoPlayer, VideoSource } from '@/platform/video'
import { createManagedPlayer, sourceKey, type ManagedPlayer } from './parts/createManagedPlayer'
import { useKeepAwakeWhilePlaying } from './useKeepAwakeWhilePlaying'

export type { ManagedPlayer } from './parts/createManagedPlayer'

/**
 * The component's own video player, the same one for as long as it is mounted. It loads the given source; a
 * component that gives none loads its sources through `replace`. A player that another component has passed on
 * takes the place of a new one, on which `setUp` works once.
 */
export function useManagedVideoPlayer(
  source: VideoSource | null,
  setUp?: (player: VideoPlayer) => void,
  passedOn: ManagedPlayer | null = null,
) {
  const [managed] = useState(() => passedOn ?? createManagedPlayer(setUp))
  const { key, ready, initialized, failure } = useSyncExternalStore(managed.subscribe, managed.read)
  useEffect(() => managed.mount(), [managed])
  useEffect(() => void managed.show(source), [managed, source])

  const { player } = managed
  useKeepAwakeWhilePlaying(player)
  /** What was heard through them does not go on aloud. */
  useEffect(() => headphones.onPause(() => player.pause()), [player])

  const wanted = sourceKey(source)
  const current = source !== null && key === wanted
  return {
    managed,
    player,
    replace: managed.replace,
    /** The given source can play on at once. */
    ready: current && ready,
    /** The given source has been ready since it was loaded, and no error has followed. */
    initialized: current && initialized,
    /** Why the given source did not load, or null. */
    error: failure?.key === wanted ? failure.error : null,
  }
}
