import { useEffectEvent, useLayoutEffect, useState } from 'react'
import type { ClipFeedItem } from '@/contract/catalog'
import type { ClipPlayers, SavedClipPositions } from './createClipPlayerPool'
import { useClipPlayers } from './useClipPlayers'

/** The feed's players and the `ClipPlayerOwner` that created them. */
export type ClipPlayerLease = Readonly<{ owner: object; players: ClipPlayers }>

/**
 * Returns the new lease after a call of `publish`. When `owner` unmounts (`players` is null), only its own
 * lease ends, not that of a newer owner.
 */
export function clipPlayerLease(
  previous: ClipPlayerLease | null,
  owner: object,
  players: ClipPlayers | null,
): ClipPlayerLease | null {
  const isOwner = previous?.owner === owner
  if (!players) return isOwner ? null : previous
  return isOwner && previous.players === players ? previous : { owner, players }
}

interface ClipPlayerOwnerProps {
  items: readonly ClipFeedItem[]
  active: number
  playing: boolean
  muted: boolean
  positions: SavedClipPositions
  /** Called with the players at each change, and with null when the component unmounts. */
  publish: (owner: object, players: ClipPlayers | null) => void
}

/** Creates the feed's players, and releases them when it unmounts. Renders nothing. */
export function ClipPlayerOwner({ items, active, playing, muted, positions, publish }: ClipPlayerOwnerProps) {
  const [owner] = useState(() => ({}))
  const players = useClipPlayers(items, active, playing, muted, positions)
  const publishLatest = useEffectEvent(publish)
  useLayoutEffect(() => publishLatest(owner, players), [owner, players])
  useLayoutEffect(() => () => publishLatest(owner, null), [owner])
  return null
}
