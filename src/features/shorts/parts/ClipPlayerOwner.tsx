import { useEffectEvent, useLayoutEffect, useState } from 'react'
import type { ClipFeedItem } from '@/contract/catalog'
import type { ClipPlayers, SlotPositions } from './createClipPool'
import { useClipPlayers } from './useClipPlayers'

/** The players that the feed shows, and who holds them. */
export type ClipPlayerLease = Readonly<{ owner: object; players: ClipPlayers }>

/** Whoever goes takes away its own players only, never those of its successor. */
export function clipPlayerLease(
  before: ClipPlayerLease | null,
  owner: object,
  players: ClipPlayers | null,
): ClipPlayerLease | null {
  const own = before?.owner === owner
  if (!players) return own ? null : before
  return own && before.players === players ? before : { owner, players }
}

interface ClipPlayerOwnerProps {
  items: readonly ClipFeedItem[]
  active: number
  playing: boolean
  muted: boolean
  positions: SlotPositions
  /** Hands over the players at each change, and null when they go. */
  publish: (owner: object, players: ClipPlayers | null) => void
}

/** Holds the players of the feed for as long as it is seen. */
export function ClipPlayerOwner({ items, active, playing, muted, positions, publish }: ClipPlayerOwnerProps) {
  const [owner] = useState(() => ({}))
  const players = useClipPlayers(items, active, playing, muted, positions)
  const tell = useEffectEvent(publish)
  useLayoutEffect(() => tell(owner, players), [owner, players])
  useLayoutEffect(() => () => tell(owner, null), [owner])
  return null
}
