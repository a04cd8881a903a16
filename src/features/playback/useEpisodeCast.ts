import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Playback } from '@/contract/works'
import { recordView } from '@/features/watch/recordView'
import { tv, type TvClient, type TvSession } from '@/platform/tv'
import { castContentId, isCastRunning, type CastPhase } from '@/rules/playback/castPhase'
import { createEpisodeCast } from '@/rules/playback/createEpisodeCast'
import type { CastTrackIds } from '@/rules/playback/prepareCast'
import { subtitleSync, type SubtitleSyncState } from '@/rules/playback/subtitleSync'
import { trackCastSession, type CastSessionState } from '@/rules/playback/trackCastSession'
import { VIEW_AFTER_SECONDS } from '@/rules/watch/createViewCounter'
import { prepareEpisodeCast } from './parts/cast/prepareEpisodeCast'

export interface EpisodeCastOptions {
  playback: Playback
  viewerId: string | null
  /** True when the episode may be played on a TV now. */
  castable: boolean
  /** True once the viewer's choice of subtitles has loaded. The TV loads the episode only after that. */
  ready: boolean
  /** Null for no subtitles. */
  subtitleLanguage: string | null
  /** Returns the position where the TV starts, in seconds. */
  start: () => number
  onProgress: (seconds: number, playing: boolean) => void
  onEnded: () => void
}

export interface EpisodeCast {
  /** True when a TV plays or loads this episode. */
  casting: boolean
  /** True when the phone's player has to wait, because a TV plays or may be playing. */
  holdLocal: boolean
  phase: CastPhase
  error: unknown
  deviceName: string | null
  play: () => void
  pause: () => void
  seekBy: (seconds: number) => void
  seekTo: (seconds: number) => void
  /** Loads the episode on the TV again. */
  retry: () => void
  /** Ends the connection to the TV. */
  stop: () => void
}

/** Ignores a failed command, as the TV's state shows whether it has worked. */
const ignoreFailure = (command: Promise<unknown> | undefined) => void command?.catch(() => null)

function useDeviceName(session: TvSession | null): string | null {
  const [device, setDevice] = useState<{ session: TvSession; name: string | null } | null>(null)
  useEffect(() => {
    if (!session) return
    let cancelled = false
    const storeName = (name: string | null) => {
      if (!cancelled) setDevice({ session, name })
    }
    session.deviceName().then(storeName, () => storeName(null))
    return () => void (cancelled = true)
  }, [session])
  return device && device.session === session ? device.name : null
}

/** Plays the episode on the connected TV, and follows its state there. Remount it for another episode. */
export function useEpisodeCast(options: EpisodeCastOptions): EpisodeCast {
  const { playback, viewerId, castable, ready, subtitleLanguage, start, onProgress, onEnded } = options
  const { episodeId, mediaVersionId } = playback
  const [{ session, known: sessionKnown }, setConnection] = useState<CastSessionState<TvSession>>({
    session: null,
    known: tv === null, // a phone that can't cast has no session to wait for
  })
  useEffect(() => (tv ? trackCastSession(tv.sessions, setConnection) : undefined), [])

  const client = castable && session ? session.client : null
  const [castState, setCastState] = useState<{ client: TvClient; phase: CastPhase; error: unknown } | null>(
    null,
  )
  const currentState = castState?.client === client ? castState : null
  const phase = client ? (currentState?.phase ?? 'loading') : 'none'

  const controller = useRef<ReturnType<typeof createEpisodeCast> | null>(null)
  const trackIds = useRef<CastTrackIds | null>(null)
  const syncState = useRef<SubtitleSyncState>({ seen: subtitleLanguage })

  const prepare = useEffectEvent(async () => {
    const preparedCast = await prepareEpisodeCast(playback, subtitleLanguage, viewerId)
    trackIds.current = preparedCast.trackIds
    syncState.current = { applied: subtitleLanguage, seen: subtitleLanguage }
    return preparedCast
  })
  const begin = useEffectEvent((receiver: TvClient) => {
    let viewReported = false
    // Leaves out `applied`, the subtitle language on the TV. It is unknown, because the TV may already be
    // playing the episode.
    syncState.current = { seen: subtitleLanguage }
    controller.current = createEpisodeCast({
      client: receiver,
      contentId: castContentId(episodeId, mediaVersionId),
      prepare: () => prepare(),
      start,
      onPhase: (next, error) => setCastState({ client: receiver, phase: next, error: error ?? null }),
      onProgress(seconds, playing) {
        if (playing && seconds >= VIEW_AFTER_SECONDS && !viewReported) {
          // Stays true, as `recordView` would repeat a failed report at each progress event.
          viewReported = true
          recordView('EPISODE', episodeId, viewerId)
        }
        onProgress(seconds, playing)
      },
      onEnded,
    })
    return controller.current.dispose
  })
  useEffect(() => (client && ready ? begin(client) : undefined), [client, ready])

  const syncSubtitles = useEffectEvent((language: string | null, castPhase: CastPhase) => {
    if (!client) return
    const { state, action } = subtitleSync(
      syncState.current,
      language,
      isCastRunning(castPhase),
      trackIds.current,
    )
    syncState.current = state
    if (action.kind === 'tracks') ignoreFailure(client.setActiveTrackIds(action.ids))
    if (action.kind === 'reload') controller.current?.retry()
  })
  useEffect(() => syncSubtitles(subtitleLanguage, phase), [subtitleLanguage, phase])

  const casting = phase !== 'none'
  return {
    casting,
    /** While it is unknown whether a TV is connected, one may be playing the episode. */
    holdLocal: casting || (castable && !sessionKnown),
    phase,
    error: currentState?.error ?? null,
    deviceName: useDeviceName(session),
    play: () => ignoreFailure(client?.play()),
    pause: () => ignoreFailure(client?.pause()),
    seekBy: seconds => ignoreFailure(client?.seek({ position: seconds, relative: true })),
    seekTo: seconds => ignoreFailure(client?.seek({ position: Math.max(0, seconds) })),
    retry: () => controller.current?.retry(),
    stop: () => ignoreFailure(tv?.endSession()),
  }
}
