import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { createDraftStorage } from './createDraftStorage'

const AUTOSAVE_MS = 250

const drafts = createDraftStorage(secureStore, random)

/** Rejects when the draft is too long for the secure store. The earlier draft then stays stored. */
export const saveSecureDraft = drafts.save

export const readSecureDraft = drafts.read

/** Deletes the drafts of a viewer who has signed out. */
export const forgetDrafts = (viewerId: string | null) => drafts.forget(viewerId).catch(() => {}) // if the secure store fails, the app can't read the drafts either

/** Rejects when the secure store can't be read. */
async function restoreDraft(id: string, restore: (draft: unknown) => void): Promise<void> {
  const draft = await drafts.read(id)
  try {
    if (draft !== null) restore(draft)
  } catch {
    // the draft has a format that the composer no longer supports
  }
}

/**
 * Restores the stored draft through `onRestore`, then saves `value` shortly after each change. While `keep`
 * is true, the stored draft is not overwritten. Returns true once the stored draft has been read.
 */
export function useSecureDraft(
  id: string | null,
  value: unknown,
  onRestore: (draft: unknown) => void,
  keep = false,
): boolean {
  const [outcome, setOutcome] = useState<{ id: string; saves: boolean } | null>(null)
  const restored = outcome !== null && outcome.id === id
  const saves = restored && outcome.saves && !keep
  const handOver = useEffectEvent(onRestore)

  useEffect(() => {
    if (id === null) return undefined
    let left = false
    const restore = (draft: unknown) => {
      if (!left) handOver(draft)
    }
    /** If the stored draft could not be read, nothing is saved, because that would overwrite it. */
    const tell = (maySave: boolean) => !left && setOutcome({ id, saves: maySave })
    restoreDraft(id, restore).then(
      () => tell(true),
      () => tell(false),
    )
    return () => {
      left = true
      setOutcome(null)
    }
  }, [id])

  useEffect(() => {
    if (id === null || !saves) return
    const save = () => void saveSecureDraft(id, value).catch(() => {}) // if the text is too long, the last stored draft stays
    const timer = setTimeout(save, AUTOSAVE_MS)
    return () => clearTimeout(timer)
  }, [id, value, saves])

  /** Saves the last change even when the composer unmounts before the timer ends. */
  const latest = useRef(value)
  useEffect(() => void (latest.current = value), [value])
  useEffect(() => {
    if (id === null || !saves) return
    return () => void saveSecureDraft(id, latest.current).catch(() => {})
  }, [id, saves])

  return restored
}
