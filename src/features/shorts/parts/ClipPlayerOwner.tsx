import { useEffect, useLayoutEffect, useState } from 'react'
import { media } from '@/client/media'
import type { ClipFeedItem } from '@/contract/catalog'
import { useManagedVideoPlayer } from '@/features/watch/useManagedVideoPlayer'
import type { VideoPlayer } from '@/platform/video'
import { createClipPool, type ClipPool, type ClipPositions } from './createClipPool'

function setUp(player: VideoPlayer) {
  player.loop = true
  player.staysActiveInBackground = false
  player.timeUpdateEventInterval = 0.5
}

interface ClipPlayerOwnerProps {
  items: readonly ClipFeedItem[]
  active: number
  playing: boolean
  muted: boolean
  positions: ClipPositions
  /** Hands over the players, and null when they go. */
  onPool: (pool: ClipPool | null) => void
}

/** Holds the players of the feed for as long as it is seen. */
export function ClipPlayerOwner({ items, active, playing, muted, positions, onPool }: ClipPlayerOwnerProps) {
  const first = useManagedVideoPlayer(null, setUp)
  const second = useManagedVideoPlayer(null, setUp)
  const third = useManagedVideoPlayer(null, setUp)
  const [pool] = useState(() =>
    createClipPool({
      players: [first, second, third].map(({ player, replace }) => ({ player, replace })),
      resolve: ({ streamUrl, sourceKind }) => media.resolveMediaSource(streamUrl, sourceKind),
      positions,
    }),
  )
  useEffect(() => pool.show(items, active), [pool, items, active])
  useEffect(() => pool.run(playing, muted), [pool, playing, muted])
  useLayoutEffect(() => {
    onPool(pool)
    return () => {
      pool.close()
      onPool(null)
    }
  }, [pool, onPool])
  return null
}
