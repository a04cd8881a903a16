import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { useMediaSource } from '@/client/useMediaSource'
import { useVorda } from '@/client/useVorda'
import { useEpisodeCast } from '@/features/playback/useEpisodeCast'
import type { VideoPlayer } from '@/platform/video'
import { useKeepAwakeWhilePlaying } from '../../useKeepAwakeWhilePlaying'
import { useManagedVideoPlayer } from '../../useManagedVideoPlayer'
import { useViewAfterPlay } from '../../useViewAfterPlay'
import { createEpisode } from './createEpisode'
import { createEpisodeStore } from './createEpisodeStore'
import type { EpisodeTerms } from './EpisodeCourse'
import type { EpisodePlayerProps } from './EpisodePlayerProps'
import { usePlayerSettings } from './usePlayerSettings'
import { useStartupMarks } from './useStartupMarks'
import { useVerifiedStart } from './useVerifiedStart'
import { watchPlayback } from './watchPlayback'

function setUpPlayer(player: VideoPlayer) {
  player.timeUpdateEventInterval = 5
  player.staysActiveInBackground = false
  /** The app holds the screen itself, through short pauses too. */
  player.keepScreenOnWhilePlaying = false
}

/** The player of one granted episode with all that runs beside it. */
export function useEpisode(props: EpisodePlayerProps) {
  const { playback, startup = null, progressSync = null, authorized = true } = props
  const { workId, contentType = 'episode' } = props
  const { suspendRef, snapshotRef, onPosition, onRenew } = props
  const { episodeId, durationSeconds, access } = playback
  const { viewer, locale, clipIntents } = useVorda()
  const viewerId = viewer?.id ?? null

  const [store] = useState(createEpisodeStore)
  const state = useSyncExternalStore(store.subscribe, store.read, store.read)
  const source = state.renewed?.playback === playback ? state.renewed.source : playback.source
  const media = useMediaSource(source?.url, source?.kind)
  const { player, replace, ready, initialized, error } = useManagedVideoPlayer(media, setUpPlayer)

  const terms: EpisodeTerms = {
    authorized,
    viewerId,
    locale,
    clipIntents,
    source,
    media,
    tv: null,
    onPosition,
    onRenew,
  }
  const [episode] = useState(() => createEpisode({ player, replace, store, terms }))
  const playable = authorized && source !== null && ['FREE', 'ENTITLED'].includes(access.state)
  const { castHold, renewal } = episode
  const tv = useEpisodeCast({
    playback,
    viewerId,
    castable: playable && source.kind === 'MUX',
    start: castHold.start,
    onProgress: castHold.progress,
    onEnded: castHold.ended,
  })
  const { casting, holdLocal } = tv

  useLayoutEffect(() => episode.learn({ ...terms, tv: casting ? tv : null }))
  /** What the player may do is known before its gate opens for another grant. */
  useEffect(() => castHold.change(holdLocal, casting), [castHold, holdLocal, casting])
  useEffect(() => episode.allow(authorized, initialized), [episode, authorized, initialized])
  useEffect(
    () => episode.open(playback, progressSync, suspendRef),
    [episode, playback, progressSync, suspendRef],
  )
  useEffect(() => {
    if (error) void renewal.fail(String(error))
  }, [renewal, error])
  useEffect(() => {
    if (!snapshotRef) return
    const { snapshot } = episode
    snapshotRef.current = snapshot
    return () => {
      if (snapshotRef.current === snapshot) snapshotRef.current = null
    }
  }, [episode, snapshotRef])

  useEffect(() => {
    if (!workId) return
    const video = { workId, contentId: episodeId, contentType, episodeId, maxSampleGapSeconds: 1 }
    return watchPlayback(episode, video, durationSeconds)
  }, [episode, workId, contentType, episodeId, durationSeconds])

  useKeepAwakeWhilePlaying(player)
  useViewAfterPlay(player, 'EPISODE', episodeId, viewerId)
  useVerifiedStart({
    episode,
    episodeId,
    viewerId,
    locale,
    authorized: playable,
    sourceReady: media !== null && ready && !holdLocal,
  })
  const markFrame = useStartupMarks({ startup, source: media, ready, authorized })
  const covered = !casting && (state.failure !== null || state.renewing)
  const settings = usePlayerSettings(player, locale, () => authorized && episode.isActive())
  return { episode, player, state, casting, covered, markFrame, settings }
}
