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
  const [transport] = useState(() => createTransportState(player))
  const { state, duration, currentSecond, isSeeking } = useSyncExternalStore(
    transport.subscribe,
    transport.get,
  )
  const playing = state === 'playing'
  const timeHidden = fullscreen && !visible
  useEffect(() => {
    if (timeHidden) return
    const intervalMs = visible ? VISIBLE_MS : HIDDEN_MS
    return transport.pollTime(playing ? intervalMs : null)
  }, [transport, playing, timeHidden, visible])
  const { playedFraction, showSeekTarget } = transport
  return {
    playing,
    isLoading: state === 'loading',
    isSeeking,
    duration,
    currentSecond,
    playedFraction,
    showSeekTarget,
  }
}
