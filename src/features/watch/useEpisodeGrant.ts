import { useIsFocused } from 'expo-router'
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { requestPlayback } from '@/client/requestPlayback'
import { retryQueue } from '@/client/retryQueue'
import { progressRuntime, useVorda } from '@/client/useVorda'
import { episodeHandoff } from '@/features/playback/episodeHandoff'
import { appActivity } from '@/platform/appActivity'
import { network } from '@/platform/network'
import { verificationPlaybackIntents } from '@/rules/auth/verificationPlaybackIntents'
import { miniPlayer } from '@/rules/playback/miniPlayer'
import { beginPlaybackStartup } from '@/rules/watch/playbackStartup'
import { createEpisodeGrants, type EpisodeRequest } from './parts/createEpisodeGrants'

export type { EpisodeGrant } from './parts/createEpisodeGrants'

const createGrants = () =>
  createEpisodeGrants({
    activity: appActivity,
    network,
    retryQueue,
    ask: ({ id, viewerId, locale }, signal) => requestPlayback(id, { viewerId, locale, signal }),
    openProgress: progressRuntime.open,
    markStarted: progressRuntime.begin,
    observe: ({ id, viewerId, locale }) =>
      verificationPlaybackIntents.observe({ viewerId, locale, target: { kind: 'episode', id } }),
    findPlaying: ({ id, viewerId, locale }) => episodeHandoff.findOrDiscard(id, viewerId, locale),
    takeResume: miniPlayer.takeResume,
    beginStartup: beginPlaybackStartup,
  })

/** Requests the permission to play an episode, and keeps it while the screen is focused. */
export function useEpisodeGrant(id: string) {
  const { viewer, locale, ready } = useVorda()
  const focused = useIsFocused()
  const [grants] = useState(createGrants)
  const state = useSyncExternalStore(grants.subscribe, grants.get, grants.get)
  const { grant: latestGrant, error, missing, saveWarning } = state

  const viewerId = viewer?.id ?? null
  const requestKey = JSON.stringify([id, viewerId, locale])
  useLayoutEffect(() => grants.setKey(requestKey), [grants, requestKey])

  // Waits until the session is known. Otherwise the episode would be requested for a guest first, and then
  // again for the signed-in viewer.
  const canRequest = focused && ready
  useEffect(() => {
    const request: EpisodeRequest = { key: requestKey, id, viewerId, locale }
    return canRequest ? grants.hold(request) : undefined
  }, [grants, canRequest, requestKey, id, viewerId, locale])

  // `error` and `missing` need no such check, because each new request clears the error.
  const grant = latestGrant?.key === requestKey ? latestGrant : null
  return {
    requestKey,
    grant,
    playback: grant?.playback ?? null,
    error,
    missing,
    saveWarning: saveWarning?.key === requestKey ? saveWarning.text : null,
    suspend: grants.suspend,
    renew: grants.renew,
  }
}
