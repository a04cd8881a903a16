import type { RefObject } from 'react'
import { appActivity } from '@/platform/appActivity'
import type { VideoPlayer } from '@/platform/video'
import { clipPlayback, type PlayGate } from '@/rules/watch/clipPlayback'

/** So near to its end "play" means "again". */
const REPLAY_MARGIN_SECONDS = 0.2

interface SpecialPlaybackOptions {
  player: VideoPlayer
  /** In seconds, where the player does not know it. */
  duration: number
}

/** Plays a trailer or special video from its start. Nothing of it is kept. */
export function createSpecialPlayback({ player, duration }: SpecialPlaybackOptions) {
  let gate: PlayGate | null = null
  let allowed = { playable: false, ready: false }
  const listeners = new Set<(seconds: number) => void>()
  const isActive = () => gate?.active() ?? false

  function applyAllowed() {
    gate?.focus(allowed.playable)
    if (allowed.ready) gate?.ready()
  }

  function jump(seconds: number) {
    player.currentTime = seconds
    listeners.forEach(tell => tell(seconds))
  }

  return {
    isActive,
    start: () => gate?.setPlaying(true),

    /** Plays until the answer is called. */
    open(suspendSlot: RefObject<() => void>, onFailure: () => void): () => void {
      const opened = clipPlayback(player, 0, () => {})
      gate = opened
      opened.foreground(appActivity.isActive())
      applyAllowed()
      const suspend = () => opened.focus(false)
      suspendSlot.current = suspend
      const subscription = player.addListener('statusChange', ({ status }) => {
        if (status === 'readyToPlay') opened.ready()
        if (status !== 'error') return
        opened.enabled(false)
        onFailure()
      })
      const unfollow = appActivity.onChange(active => opened.foreground(active))
      return () => {
        opened.dispose()
        gate = null
        subscription.remove()
        unfollow()
        if (suspendSlot.current === suspend) suspendSlot.current = () => {}
      }
    },

    /** Whether the video may play, and whether the player can. */
    allow(playable: boolean, ready: boolean): void {
      allowed = { playable, ready }
      applyAllowed()
    },

    seek(seconds: number): void {
      if (!isActive() || !Number.isFinite(seconds) || seconds < 0) return
      jump(Math.min(seconds, player.duration > 0 ? player.duration : duration))
    },

    /** Tells of each jump at once. */
    onJump(listener: (seconds: number) => void): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },

    play(): void {
      if (!isActive()) return
      if (player.duration > 0 && player.currentTime >= player.duration - REPLAY_MARGIN_SECONDS) jump(0)
      player.play()
    },
  }
}

export type SpecialPlayback = ReturnType<typeof createSpecialPlayback>
