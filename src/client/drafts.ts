import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { createDraftStorage } from './createDraftStorage'

const AUTOSAVE_MS = 250

const drafts = createDraftStorage(secureStore, random)

/**
 * Stores the draft, or deletes the stored one when the value is null. Rejects when the draft is too long for
 * the secure store. The earlier draft then stays stored.
 */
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
 * Restores the stored draft through `onRestore`, then saves `value` shortly after each change. When `value` is
 * null, the stored draft is deleted. While `keep` is true, the stored draft stays unchanged. Returns true once
 * the stored draft has been read.
 */
export function useSecureDraft(
  id: string | null,
  value: unknown,
  onRestore: (draft: unknown) => void,
  keep = false,
): boolean {
  const [readResult, setReadResult] = useState<{ id: string; maySave: boolean } | null>(null)
  const isRestored = readResult !== null && readResult.id === id
  const canSave = isRestored && readResult.maySave && !keep
  const callOnRestore = useEffectEvent(onRestore)
  // The value that this form has read or saved last. It is not saved again, because another page with the same
  // form may have saved a newer one.
  const storedValue = useRef<unknown>(null)
  const saveChange = useEffectEvent((draftId: string, newValue: unknown) => {
    if (newValue === storedValue.current) return
    const setStored = () => void (storedValue.current = newValue)
    void saveSecureDraft(draftId, newValue).then(setStored, () => {}) // if the text is too long, the last stored draft stays
  })

  useEffect(() => {
    if (id === null) return undefined
    let cancelled = false
    const restore = (draft: unknown) => {
      if (cancelled) return
      storedValue.current = draft
      callOnRestore(draft)
    }
    /** If the stored draft could not be read, nothing is saved, because that would overwrite it. */
    const finishReading = (result: { maySave: boolean }) => {
      if (!cancelled) setReadResult({ id, ...result })
    }
    restoreDraft(id, restore).then(
      () => finishReading({ maySave: true }),
      () => finishReading({ maySave: false }),
    )
    return () => {
      cancelled = true
      setReadResult(null)
    }
  }, [id])

  useEffect(() => {
    if (id === null || !canSave) return
    const timer = setTimeout(() => saveChange(id, value), AUTOSAVE_MS)
    return () => clearTimeout(timer)
  }, [id, value, canSave])

  // Saves the last change even when the composer unmounts before the timer ends.
  const latestValue = useRef(value)
  useEffect(() => void (latestValue.current = value), [value])
  useEffect(() => {
    if (id === null || !canSave) return
    return () => saveChange(id, latestValue.current)
  }, [id, canSave])

  return isRestored
}
