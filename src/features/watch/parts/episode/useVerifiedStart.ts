import { useEffect } from 'react'
import type { UiLocale } from '@/copy/locales'
import { appActivity } from '@/platform/appActivity'
import { verificationPlaybackIntents } from '@/rules/auth/verificationPlaybackIntents'
import type { Episode } from './createEpisode'

interface VerifiedStart {
  episode: Episode
  episodeId: string
  viewerId: string | null
  locale: UiLocale
  authorized: boolean
  sourceReady: boolean
}

/** Starts the episode for which the viewer has just proved their age, also where they had left it paused. */
export function useVerifiedStart(start: VerifiedStart): void {
  const { episode, episodeId, viewerId, locale, authorized, sourceReady } = start
  useEffect(() => {
    if (!viewerId) return
    function attempt() {
      const query = { viewerId, locale, target: { kind: 'episode', id: episodeId } } as const
      const conditions = {
        authorized,
        sourceReady,
        focused: episode.isActive(),
        foreground: appActivity.isActive(),
      }
      if (verificationPlaybackIntents.consume(query, conditions)) episode.start()
    }
    attempt()
    return verificationPlaybackIntents.subscribe(attempt)
  }, [episode, episodeId, viewerId, locale, authorized, sourceReady])
}
