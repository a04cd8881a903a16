import { useEffect, useState, useSyncExternalStore } from 'react'
import { media } from '@/client/media'
import { useManagedVideoPlayer } from '@/features/watch/useManagedVideoPlayer'
import type { VideoPlayer } from '@/platform/video'
import {
  createClipPlayerPool,
  type ClipPlayers,
  type SavedClipPositions,
  type PooledClip,
} from './createClipPlayerPool'

function setUp(player: VideoPlayer) {
  player.loop = true
  player.timeUpdateEventInterval = 0.5
  // A short buffer, as three players load at once and most shorts are left early.
  player.bufferOptions = { preferredForwardBufferDuration: 10 }
}

/**
 * Creates three video players and reuses them for all clips. When the players are closed, they save their
 * clips' positions in `positions`, so that the next players can resume there.
 */
export function useClipPlayers(
  items: readonly PooledClip[],
  active: number,
  playing: boolean,
  muted: boolean,
  positions?: SavedClipPositions,
): ClipPlayers {
  // The players start without a video. The pool loads one into each.
  const first = useManagedVideoPlayer(null, setUp)
  const second = useManagedVideoPlayer(null, setUp)
  const third = useManagedVideoPlayer(null, setUp)
  const [pool] = useState(() =>
    createClipPlayerPool({
      players: [first, second, third].map(({ player, replace }) => ({ player, replace })),
      resolve: ({ streamUrl, sourceKind }) => media.resolveMediaSource(streamUrl, sourceKind),
      positions,
    }),
  )
  useEffect(() => pool.show(items, active), [pool, items, active])
  useEffect(() => pool.run(playing, muted), [pool, playing, muted])
  useEffect(() => pool.close, [pool])
  return useSyncExternalStore(pool.subscribe, pool.get)
}
