import type { CastTrackIds } from './prepareCast'

export type SubtitleSyncState = Readonly<{
  /** The language that the receiver shows. Null for no subtitles, missing when unknown. */
  applied?: string | null
  /** The language that the viewer last chose on the phone. */
  seen: string | null
}>

type SubtitleSyncAction =
  Readonly<{ kind: 'none' }> | Readonly<{ kind: 'tracks'; ids: number[] }> | Readonly<{ kind: 'reload' }>

/**
 * Decides what the receiver does when the viewer has chosen other subtitles: it switches tracks, or reloads
 * the video if it has no track in that language.
 */
export function subtitleSync(
  state: SubtitleSyncState,
  language: string | null,
  active: boolean,
  trackIds: CastTrackIds | null,
): Readonly<{ state: SubtitleSyncState; action: SubtitleSyncAction }> {
  const { applied, seen } = state
  if (!active) return { state, action: { kind: 'none' } }
  // It is unknown which subtitles the receiver shows, so only a new choice by the viewer changes them.
  if (applied === undefined) {
    if (language === seen) return { state, action: { kind: 'none' } }
    return { state: { seen: language }, action: { kind: 'reload' } }
  }
  const next = { applied: language, seen: language }
  if (applied === language) return { state: next, action: { kind: 'none' } }
  const id = language === null ? undefined : trackIds?.get(language)
  if (language !== null && id === undefined) return { state: next, action: { kind: 'reload' } }
  return { state: next, action: { kind: 'tracks', ids: id === undefined ? [] : [id] } }
}
