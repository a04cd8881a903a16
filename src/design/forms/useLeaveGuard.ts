import { useEffect, useEffectEvent, useRef } from 'react'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import { UNSAVED_OUTCOMES, confirmLeave, type UnsavedOutcome } from './confirmDiscard'
import { useIsMounted } from '../useIsMounted'
import { usePreventLeave } from './usePreventLeave'

let pendingAnswer: Promise<boolean> | null = null

/**
 * Asks the viewer only once, even if several forms of a page have unsaved input. `isFirst` is true only for
 * the first call, which then closes the page.
 */
async function askOnce(locale: UiLocale, outcome: UnsavedOutcome) {
  const isFirst = pendingAnswer === null
  pendingAnswer ??= confirmLeave(locale, outcome)
  const agreed = await pendingAnswer
  if (isFirst) pendingAnswer = null
  return { agreed, isFirst }
}

interface LeaveGuardOptions {
  /** Called when the viewer agrees to lose the input. */
  onDiscard?: () => void
  outcome?: UnsavedOutcome
  /** True when the input survives leaving the page, so that only signing out asks. */
  outlivesPage?: boolean
}

/** The unsaved input of each open form: the function that discards it, and what happens to it on leaving. */
const unsavedInputs = new Map<() => void, UnsavedOutcome>()

/** Asks once for all forms with unsaved input. Call before closing all pages, such as on sign-out. */
export async function confirmLeaveAllForms(locale: UiLocale): Promise<boolean> {
  const outcomes = [...unsavedInputs.values()]
  const worstOutcome = UNSAVED_OUTCOMES.find(outcome => outcomes.includes(outcome))
  if (worstOutcome === undefined) return true
  const agreed = await confirmLeave(locale, worstOutcome)
  if (agreed) for (const discard of unsavedInputs.keys()) discard()
  return agreed
}

/**
 * While `active`, asks for confirmation before the viewer leaves the page or signs out. Call the returned
 * function right before your own code leaves the page, such as after a save, so that no question appears.
 */
export function useLeaveGuard(
  active: boolean,
  { onDiscard, outcome = 'savedStays', outlivesPage = false }: LeaveGuardOptions = {},
): () => void {
  const { locale } = useVorda()
  const mayLeave = useRef(false)
  const isMounted = useIsMounted()

  const discardInput = useEffectEvent(() => onDiscard?.())
  useEffect(() => {
    if (!active) return undefined
    const discard = () => discardInput()
    // `confirmLeaveAllForms` asks about this input before the viewer signs out.
    unsavedInputs.set(discard, outcome)
    return () => void unsavedInputs.delete(discard)
  }, [active, outcome])

  usePreventLeave(active && !outlivesPage, leave => {
    if (mayLeave.current) {
      mayLeave.current = false
      leave()
      return
    }
    void askOnce(locale, outcome).then(({ agreed, isFirst }) => {
      if (!agreed) return
      onDiscard?.()
      // All forms of a page share one question, but only the first one then leaves the page.
      if (isFirst && isMounted()) leave()
    })
  })

  return () => void (mayLeave.current = true)
}
