import { useEffect, useState, useSyncExternalStore } from 'react'
import type { VideoPlayer } from '@/platform/video'
import { createTransportState } from './createTransportState'

const VISIBLE_MS = 250
const HIDDEN_MS = 1000

/**
 * Returns the player's state for its controls. The time is not updated in fullscreen while the controls are
 * hidden, because no time is visible then.
 */
export function useTransportState(player: VideoPlayer, visible: boolean, fullscreen: boolean) {
  const [playback] = useState(() => createTransportState(player))
  const { state, total, second, moved } = useSyncExternalStore(playback.subscribe, playback.now)
  const playing = state === 'playing'
  const unseen = fullscreen && !visible
  useEffect(() => {
    if (unseen) return
    return playback.follow(playing ? (visible ? VISIBLE_MS : HIDDEN_MS) : null)
  }, [playback, playing, unseen, visible])
  const { played, move } = playback
  return { playing, isLoading: state === 'loading', moved, total, second, played, move }
}
