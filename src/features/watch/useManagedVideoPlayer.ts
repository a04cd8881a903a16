import { useEffect, useState, useSyncExternalStore } from 'react'
import { headphones } from '@/platform/headphones'
import type { VideoPlayer, VideoSource } from '@/platform/video'
import { createManagedPlayer, sourceKey, type ManagedPlayer } from './parts/createManagedPlayer'
import { useKeepAwakeWhilePlaying } from './useKeepAwakeWhilePlaying'

export type { ManagedPlayer } from './parts/createManagedPlayer'

/**
 * Returns a video player that lives as long as the component, and loads `source` into it. If `source` is
 * null, the component loads sources itself with `replace`.
 */
export function useManagedVideoPlayer(
  source: VideoSource | null,
  /** Called once with the player, if a new one is created. */
  setUp?: (player: VideoPlayer) => void,
  /** A running player to use instead of a new one. */
  passedOn: ManagedPlayer | null = null,
) {
  const [managed] = useState(() => passedOn ?? createManagedPlayer(setUp))
  const { key, ready, initialized, failure } = useSyncExternalStore(managed.subscribe, managed.read)
  useEffect(() => managed.mount(), [managed])
  useEffect(() => void managed.show(source), [managed, source])

  const { player } = managed
  useKeepAwakeWhilePlaying(player)
  /** Pauses when the headphones are unplugged. Otherwise the sound would continue on the phone's speaker. */
  useEffect(() => headphones.onPause(() => player.pause()), [player])

  const wanted = sourceKey(source)
  const current = source !== null && key === wanted
  return {
    managed,
    player,
    replace: managed.replace,
    /** True while the player can play the given source at once. */
    ready: current && ready,
    /** True once the player was ready for the given source, until an error occurs. */
    initialized: current && initialized,
    /** Why the given source did not load, or null. */
    error: failure?.key === wanted ? failure.error : null,
  }
}
