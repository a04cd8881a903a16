import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'
import { primaryDeviceTag } from '@/client/locale'
import { useVorda } from '@/client/useVorda'
import { retryQueue } from '@/client/retryQueue'
import type { PlaybackSubtitle } from '@/contract/works'
import { errorKind, errorStatusOf } from '@/copy/errorKind'
import type { SubtitleState } from '../../SubtitleState'
import type { VideoPlayer } from '@/platform/video'
import { subtitleAt, type SubtitleCue } from '@/rules/playback/parseSubtitleVtt'
import {
  appSubtitleLocale,
  resolveSubtitlePreference,
  type SubtitlePreference,
} from '@/rules/playback/subtitlePreference'
import { readSubtitlePreference, saveSubtitlePreference, type loadSubtitleCues } from '../subtitleFiles'
import { createSubtitleClock } from './createSubtitleClock'

export interface SubtitleSource {
  /** Id of the episode or special video. */
  episodeId: string
  mediaVersionId: string | null
  subtitles?: readonly PlaybackSubtitle[]
}

/** Calls `listener` with the new position after each seek. Returns the unsubscribe function. */
export type SubscribeToSeeks = (listener: (seconds: number) => void) => () => void

interface SubtitleRules {
  load: typeof loadSubtitleCues
  /**
   * True for trailers and special videos. If the preferred language is missing, they show subtitles in
   * another language. A language that the viewer picks for them is not stored.
   */
  forSpecialVideo: boolean
}

const NO_TRACKS: readonly PlaybackSubtitle[] = []
const NO_CUES: readonly SubtitleCue[] = []

/** Loads the subtitles of a player, and stores the viewer's choice. */
export function useSubtitles(
  { episodeId, mediaVersionId, subtitles: tracks = NO_TRACKS }: SubtitleSource,
  player: VideoPlayer,
  onShown: (shown: boolean) => void,
  onJump: SubscribeToSeeks,
  { load, forSpecialVideo }: SubtitleRules,
): SubtitleState {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? null
  const [deviceTag] = useState(() => primaryDeviceTag())
  const [held, setHeld] = useState<{ ready: boolean; record: unknown }>({ ready: false, record: null })
  const [tries, setTries] = useState(0)
  const [loaded, setLoaded] = useState<{ key: string; cues: readonly SubtitleCue[] | null } | null>(null)
  const [storageError, setStorageError] = useState(false)
  const changes = useRef(0)
  /** The viewer's stored language. It stays stored when the viewer picks another one for a special video. */
  const kept = useRef<string | null>(null)
  /** Changes that the viewer made before the stored choice had loaded. */
  const early = useRef<Partial<SubtitlePreference> | null>(null)

  const languages = tracks.map(({ language }) => language)
  const viewerTag = appSubtitleLocale(deviceTag, locale, languages)
  const resolve = (record: unknown) => resolveSubtitlePreference(record, languages, viewerTag)
  const { preference, missingPreferredLanguage, ...resolved } = resolve(held.record)
  const instead =
    forSpecialVideo && preference.enabled ? (resolve(null).activeLanguage ?? languages[0]) : null
  const activeLanguage = resolved.activeLanguage ?? instead ?? null
  const track = held.ready ? tracks.find(({ language }) => language === activeLanguage) : undefined
  const key = track && JSON.stringify([episodeId, mediaVersionId, viewerId, track.language, track.url])

  const current = loaded?.key === key ? loaded : null
  const error = current !== null && current.cues === null
  const cues = current?.cues ?? NO_CUES

  async function store(next: SubtitlePreference) {
    const mine = ++changes.current
    const failed = await saveSubtitlePreference(next).then(
      () => false,
      () => true,
    )
    if (changes.current === mine) setStorageError(failed)
  }

  function change(record: unknown, fields: Partial<SubtitlePreference>) {
    const before = resolve(record).preference
    const next = { ...before, ...fields }
    if (kept.current === null) kept.current = storedLanguage(record) ?? before.language
    setHeld({ ready: true, record: next })
    setStorageError(false)
    void store(forSpecialVideo ? { ...next, language: kept.current } : next)
  }

  const hold = useEffectEvent((record: unknown) => {
    if (early.current) change(record, early.current)
    else setHeld({ ready: true, record })
  })
  useEffect(() => {
    let left = false
    void readSubtitlePreference().then(record => {
      if (!left) hold(record)
    })
    return () => void (left = true)
  }, [])

  const download = useEffectEvent((signal: AbortSignal, _try: number) =>
    track ? load(track, episodeId, viewerId, signal) : Promise.resolve([]),
  )
  useEffect(() => {
    if (key === undefined) return
    const controller = new AbortController()
    const { signal } = controller
    const keep = (found: readonly SubtitleCue[] | null) => {
      if (!signal.aborted) setLoaded({ key, cues: found })
    }
    /** Retries after a lost response, otherwise a whole episode would have no subtitles. */
    const ask = (): Promise<void> =>
      download(signal, tries).then(keep, (failure: unknown) => {
        keep(null)
        if (!signal.aborted && errorKind(errorStatusOf(failure)) !== 'missing') retryQueue.add(key, ask)
      })
    void ask()
    return () => controller.abort()
  }, [key, tries])

  const [clock] = useState(() => createSubtitleClock(player))
  const text = useSyncExternalStore(clock.subscribe, () => subtitleAt(cues, clock.read()))
  useEffect(() => clock.watch(), [clock])
  /**
   * Without subtitles the player rarely reports its position, so the position is read when the subtitles have
   * loaded.
   */
  const refresh = useEffectEvent((_cues: readonly SubtitleCue[]) => clock.seek())
  useEffect(() => refresh(cues), [cues])
  useEffect(() => onJump(clock.seek), [clock, onJump])

  const shown = track !== undefined && !error
  const tellShown = useEffectEvent((now: boolean) => onShown(now))
  useEffect(() => {
    tellShown(shown)
    return () => tellShown(false)
  }, [shown])

  return {
    ready: held.ready,
    preference,
    activeLanguage,
    missingPreferredLanguage,
    tracks,
    text,
    loading: track !== undefined && current === null,
    error,
    storageError,
    change(fields) {
      if (held.ready) return change(held.record, fields)
      early.current = { ...early.current, ...fields }
      setHeld({ ready: false, record: { ...preference, ...fields } })
    },
    retry() {
      setLoaded(null)
      setTries(tries + 1)
    },
  }
}

function storedLanguage(record: unknown): string | null {
  const language: unknown = record && typeof record === 'object' ? Reflect.get(record, 'language') : null
  return typeof language === 'string' ? language : null
}
