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
  existingPlayer: ManagedPlayer | null = null,
) {
  const [managed] = useState(() => existingPlayer ?? createManagedPlayer(setUp))
  const {
    key: loadedKey,
    ready,
    initialized,
    failure,
  } = useSyncExternalStore(managed.subscribe, managed.read)
  useEffect(() => managed.mount(), [managed])
  useEffect(() => void managed.load(source), [managed, source])

  const { player } = managed
  useKeepAwakeWhilePlaying(player)
  // Pauses when the headphones are unplugged. Otherwise the sound would continue on the phone's speaker.
  useEffect(() => headphones.onPause(() => player.pause()), [player])

  const givenKey = sourceKey(source)
  const isCurrent = source !== null && loadedKey === givenKey
  return {
    managed,
    player,
    replace: managed.replace,
    /** True while the player can play the given source at once. */
    ready: isCurrent && ready,
    /** True once the player was ready for the given source, until an error occurs. */
    initialized: isCurrent && initialized,
    /** Why the given source did not load, or null. */
    error: failure?.key === givenKey ? failure.error : null,
  }
}
