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
  const [storedPreference, setStoredPreference] = useState<{ ready: boolean; record: unknown }>({
    ready: false,
    record: null,
  })
  const [tries, setTries] = useState(0)
  // `cues` is null when the file could not be loaded.
  const [loadedFile, setLoadedFile] = useState<{ key: string; cues: readonly SubtitleCue[] | null } | null>(
    null,
  )
  const [storageError, setStorageError] = useState(false)
  // Counts the changes, so that only the last one reports whether it was stored.
  const changeCount = useRef(0)
  // The viewer's stored language. It stays stored when the viewer picks another one for a special video.
  const keptLanguage = useRef<string | null>(null)
  // Changes that the viewer made before the stored choice had loaded.
  const earlyChanges = useRef<Partial<SubtitlePreference> | null>(null)

  const languages = tracks.map(({ language }) => language)
  const viewerTag = appSubtitleLocale(deviceTag, locale, languages)
  const resolve = (record: unknown) => resolveSubtitlePreference(record, languages, viewerTag)
  const { preference, missingPreferredLanguage, ...resolved } = resolve(storedPreference.record)
  // If a special video lacks the preferred language, it shows subtitles in the default language, or else in
  // any other.
  const fallbackLanguage =
    forSpecialVideo && preference.enabled ? (resolve(null).activeLanguage ?? languages[0]) : null
  const activeLanguage = resolved.activeLanguage ?? fallbackLanguage ?? null
  const track = storedPreference.ready
    ? tracks.find(({ language }) => language === activeLanguage)
    : undefined
  const key = track && JSON.stringify([episodeId, mediaVersionId, viewerId, track.language, track.url])

  const currentFile = loadedFile?.key === key ? loadedFile : null
  const error = currentFile !== null && currentFile.cues === null
  const cues = currentFile?.cues ?? NO_CUES

  async function savePreference(next: SubtitlePreference) {
    const changeNumber = ++changeCount.current
    const failed = await saveSubtitlePreference(next).then(
      () => false,
      () => true,
    )
    if (changeCount.current === changeNumber) setStorageError(failed)
  }

  /** Applies a change to the stored choice, `record`. Shows and stores the result. */
  function applyChange(record: unknown, fields: Partial<SubtitlePreference>) {
    const previous = resolve(record).preference
    const next = { ...previous, ...fields }
    if (keptLanguage.current === null) keptLanguage.current = storedLanguage(record) ?? previous.language
    setStoredPreference({ ready: true, record: next })
    setStorageError(false)
    void savePreference(forSpecialVideo ? { ...next, language: keptLanguage.current } : next)
  }

  const setRecord = useEffectEvent((record: unknown) => {
    if (earlyChanges.current) applyChange(record, earlyChanges.current)
    else setStoredPreference({ ready: true, record })
  })
  useEffect(() => {
    let cancelled = false
    void readSubtitlePreference().then(record => {
      if (!cancelled) setRecord(record)
    })
    return () => void (cancelled = true)
  }, [])

  const download = useEffectEvent((signal: AbortSignal, _try: number) =>
    track ? load(track, episodeId, viewerId, signal) : Promise.resolve([]),
  )
  // `tries` is a dependency so that each retry downloads the file again.
  useEffect(() => {
    if (key === undefined) return
    const controller = new AbortController()
    const { signal } = controller
    const storeCues = (newCues: readonly SubtitleCue[] | null) => {
      if (!signal.aborted) setLoadedFile({ key, cues: newCues })
    }
    /**
     * Retries unless the file is missing. Without retries, one lost response would remove the subtitles of a
     * whole episode.
     */
    const ask = (): Promise<void> =>
      download(signal, tries).then(storeCues, (failure: unknown) => {
        storeCues(null)
        if (!signal.aborted && errorKind(errorStatusOf(failure)) !== 'missing') retryQueue.add(key, ask)
      })
    void ask()
    return () => controller.abort()
  }, [key, tries])

  const [clock] = useState(() => createSubtitleClock(player))
  const text = useSyncExternalStore(clock.subscribe, () => subtitleAt(cues, clock.read()))
  useEffect(() => clock.watch(), [clock])
  // Without subtitles the player rarely reports its position, so the position is read when the subtitles have
  // loaded.
  const refresh = useEffectEvent((_cues: readonly SubtitleCue[]) => clock.update())
  useEffect(() => refresh(cues), [cues])
  useEffect(() => onJump(clock.update), [clock, onJump])

  const subtitlesShown = track !== undefined && !error
  const tellShown = useEffectEvent((isShown: boolean) => onShown(isShown))
  useEffect(() => {
    tellShown(subtitlesShown)
    return () => tellShown(false)
  }, [subtitlesShown])

  return {
    ready: storedPreference.ready,
    preference,
    activeLanguage,
    missingPreferredLanguage,
    tracks,
    text,
    loading: track !== undefined && currentFile === null,
    error,
    storageError,
    change(fields) {
      if (storedPreference.ready) return applyChange(storedPreference.record, fields)
      // The change is shown now, and stored once the earlier choice has loaded.
      earlyChanges.current = { ...earlyChanges.current, ...fields }
      setStoredPreference({ ready: false, record: { ...preference, ...fields } })
    },
    retry() {
      setLoadedFile(null)
      setTries(tries + 1)
    },
  }
}

function storedLanguage(record: unknown): string | null {
  const language: unknown = record && typeof record === 'object' ? Reflect.get(record, 'language') : null
  return typeof language === 'string' ? language : null
}
