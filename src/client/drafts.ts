import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { createDrafts } from './createDrafts'

const AUTOSAVE_MS = 250

const drafts = createDrafts(secureStore, random)

/** Fails when the text would be too long for the store; the earlier draft then stays. */
export const saveSecureDraft = drafts.save

export const readSecureDraft = drafts.read

/** For whoever signs out: nothing of what they were writing stays on this phone. */
export const forgetDrafts = (viewerId: string | null) => drafts.forget(viewerId).catch(() => {}) // a broken store gives nothing away either

/** Fails when the store does. */
async function restoreDraft(id: string, restore: (draft: unknown) => void): Promise<void> {
  const draft = await drafts.read(id)
  try {
    if (draft !== null) restore(draft)
  } catch {
    // a draft in a form that the composer no longer knows
  }
}

/**
 * Brings back what was being written and saves it shortly after each change, unless `keep` holds on to what is
 * stored. Gives false until the stored draft has been read. Without an id there is none.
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
    /** No later draft is saved over one that could not be read. */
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
    const save = () => void saveSecureDraft(id, value).catch(() => {}) // the last draft that fitted stays
    const timer = setTimeout(save, AUTOSAVE_MS)
    return () => clearTimeout(timer)
  }, [id, value, saves])

  /** What is written last is saved even when the composer goes at once. */
  const latest = useRef(value)
  useEffect(() => void (latest.current = value), [value])
  useEffect(() => {
    if (id === null || !saves) return
    return () => void saveSecureDraft(id, latest.current).catch(() => {})
  }, [id, saves])

  return restored
}
