import { useEffect } from 'react'
import { useVorda } from '@/client/useVorda'
import { appActivity } from '@/platform/appActivity'
import { verificationPlaybackIntents } from '@/rules/auth/verificationPlaybackIntents'
import type { PlaybackTarget } from '@/rules/auth/verificationPlaybackTarget'

interface VerifiedStart {
  playback: { isActive: () => boolean; start: () => void }
  target: PlaybackTarget
  authorized: boolean
  sourceReady: boolean
}

/** Plays the video for which the viewer has just verified their age, even if they had paused it before. */
export function usePlayAfterAgeVerification(options: VerifiedStart): void {
  const { playback, target, authorized, sourceReady } = options
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? null
  const { kind, id } = target
  useEffect(() => {
    if (!viewerId) return
    function playIfVerified() {
      const query = { viewerId, locale, target: { kind, id } }
      const conditions = {
        authorized,
        sourceReady,
        focused: playback.isActive(),
        foreground: appActivity.isActive(),
      }
      if (verificationPlaybackIntents.consume(query, conditions)) playback.start()
    }
    // This effect runs again when the viewer returns to the page or the app, because `authorized` changes
    // then or the player remounts.
    playIfVerified()
    return verificationPlaybackIntents.subscribe(playIfVerified)
  }, [playback, kind, id, viewerId, locale, authorized, sourceReady])
}
