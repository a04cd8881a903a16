import { useEffect, useState } from 'react'
import { useVorda } from '@/client/useVorda'
import type { ClipFeedItem } from '@/contract/catalog'
import { useViewAfterPlay } from '@/features/watch/useViewAfterPlay'
import { headphones } from '@/platform/headphones'
import { audioFocus } from '@/rules/playback/audioFocus'
import type { ClipFeedState, createClipFeedState } from '@/rules/shorts/createClipFeedState'
import { clipPlayerLease, type ClipPlayerLease } from './ClipPlayerOwner'
import { EMPTY_CLIP_PLAYERS, type ClipPlayers, type SavedClipPositions } from './createClipPlayerPool'
import { useClipAnalytics } from './useClipAnalytics'

/** Connects the feed's players with audio focus, headphones, view counting and analytics. */
export function useClipPlayback(
  items: readonly ClipFeedItem[],
  { page, paused }: ClipFeedState,
  visible: boolean,
  { pause, togglePlay }: ReturnType<typeof createClipFeedState>,
) {
  const { viewer } = useVorda()
  // The players and the mounted `ClipPlayerOwner` that created them. Null while none is mounted.
  const [lease, setLease] = useState<ClipPlayerLease | null>(null)
  // For each of the three players, the position at which its clip resumes when the feed is visible again.
  // `ClipPlayerOwner` reads and writes this array.
  const [positions] = useState<SavedClipPositions>(() => [null, null, null])
  const players = (visible && lease?.players) || EMPTY_CLIP_PLAYERS
  const player = players.player(page)
  const item = items[page] ?? null
  const plays = visible && !paused
  useEffect(() => (plays ? audioFocus.begin(pause) : undefined), [plays, pause])
  useEffect(() => (plays ? headphones.onPause(pause) : undefined), [plays, pause])
  // Headphones can also start a paused player. The feed's own state then has to change to playing, too.
  useEffect(() => {
    if (!paused || !player) return
    const subscription = player.addListener('playingChange', ({ isPlaying }) => {
      if (isPlaying) togglePlay()
    })
    return () => subscription.remove()
  }, [paused, player, togglePlay])
  useViewAfterPlay(player, 'CLIP', item?.id ?? null, viewer?.id ?? null)
  useClipAnalytics(item, plays, player)
  return {
    players,
    positions,
    publish: (owner: object, next: ClipPlayers | null) =>
      setLease(previous => clipPlayerLease(previous, owner, next)),
  }
}
