import { useEffect, useEffectEvent, useRef } from 'react'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import { UNSAVED_OUTCOMES, confirmLeave, type UnsavedOutcome } from './confirmDiscard'
import { useIsMounted } from '../useIsMounted'
import { usePreventLeave } from './usePreventLeave'

let question: Promise<boolean> | null = null

/** A page with several forms asks once for all of them, and the first of them then leaves. */
async function askTogether(locale: UiLocale, fate: UnsavedOutcome) {
  const isFirst = question === null
  question ??= confirmLeave(locale, fate)
  const agreed = await question
  if (isFirst) question = null
  return { agreed, isFirst }
}

interface Guarded {
  /** It was given up. */
  onDiscard?: () => void
  fate?: UnsavedOutcome
  /** Only whoever signs out loses it. */
  outlivesPage?: boolean
}

/** What becomes of the unsaved work of each page that is open, by what gives it up. */
const fates = new Map<() => void, UnsavedOutcome>()

/** For what takes all pages away at once, as signing out does. */
export async function confirmLeaveAll(locale: UiLocale): Promise<boolean> {
  const open = [...fates.values()]
  const worst = UNSAVED_OUTCOMES.find(fate => open.includes(fate))
  if (worst === undefined) return true
  const agreed = await confirmLeave(locale, worst)
  if (agreed) for (const discard of fates.keys()) discard()
  return agreed
}

/**
 * Asks before the page is left, or its viewer signs out, while the flag holds. The answer lets the next leave pass
 * unasked: call it right before leaving after a save.
 */
export function useLeaveGuard(
  active: boolean,
  { onDiscard, fate = 'savedStays', outlivesPage = false }: Guarded = {},
): () => void {
  const { locale } = useVorda()
  const released = useRef(false)
  const isMounted = useIsMounted()

  const giveUp = useEffectEvent(() => onDiscard?.())
  useEffect(() => {
    if (!active) return undefined
    const discard = () => giveUp()
    fates.set(discard, fate)
    return () => void fates.delete(discard)
  }, [active, fate])

  usePreventLeave(active && !outlivesPage, leave => {
    if (released.current) {
      released.current = false
      leave()
      return
    }
    void askTogether(locale, fate).then(({ agreed, isFirst }) => {
      if (!agreed) return
      onDiscard?.()
      if (isFirst && isMounted()) leave()
    })
  })

  return () => void (released.current = true)
}
