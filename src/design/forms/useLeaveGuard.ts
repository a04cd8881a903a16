import { useEffect, useEffectEvent, useRef } from 'react'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import { UNSAVED_OUTCOMES, confirmLeave, type UnsavedOutcome } from './confirmDiscard'
import { useIsMounted } from '../useIsMounted'
import { usePreventLeave } from './usePreventLeave'

let question: Promise<boolean> | null = null

/**
 * Asks the viewer only once, even if several forms of a page have unsaved input. `isFirst` is true only for
 * the first call, which then closes the page.
 */
async function askTogether(locale: UiLocale, fate: UnsavedOutcome) {
  const isFirst = question === null
  question ??= confirmLeave(locale, fate)
  const agreed = await question
  if (isFirst) question = null
  return { agreed, isFirst }
}

interface LeaveGuardOptions {
  /** Called when the viewer agrees to lose the input. */
  onDiscard?: () => void
  outcome?: UnsavedOutcome
  /** True when the input survives leaving the page, so that only signing out asks. */
  outlivesPage?: boolean
}

/** What happens to the unsaved input of each open form, keyed by the function that discards it. */
const outcomes = new Map<() => void, UnsavedOutcome>()

/** Asks once for all forms with unsaved input. Call before closing all pages, such as on sign-out. */
export async function confirmLeaveAllForms(locale: UiLocale): Promise<boolean> {
  const open = [...outcomes.values()]
  const worst = UNSAVED_OUTCOMES.find(fate => open.includes(fate))
  if (worst === undefined) return true
  const agreed = await confirmLeave(locale, worst)
  if (agreed) for (const discard of outcomes.keys()) discard()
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
  const released = useRef(false)
  const isMounted = useIsMounted()

  const giveUp = useEffectEvent(() => onDiscard?.())
  useEffect(() => {
    if (!active) return undefined
    const discard = () => giveUp()
    outcomes.set(discard, outcome)
    return () => void outcomes.delete(discard)
  }, [active, outcome])

  usePreventLeave(active && !outlivesPage, leave => {
    if (released.current) {
      released.current = false
      leave()
      return
    }
    void askTogether(locale, outcome).then(({ agreed, isFirst }) => {
      if (!agreed) return
      onDiscard?.()
      if (isFirst && isMounted()) leave()
    })
  })

  return () => void (released.current = true)
}
