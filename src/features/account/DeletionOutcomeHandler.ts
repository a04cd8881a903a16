import { usePathname } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import { useToast } from '@/design/toast/useToast'
import { appActivity } from '@/platform/appActivity'
import { deletionDay, type DeletionOutcome } from '@/rules/account/accountDeletion'
import { DELETION_TEXTS } from '@/rules/account/deletionTexts'
import { phrase } from '@/rules/phrase'
import { deletions, useDeletionOutcome, useDeletionRequest } from './parts/deletionRequest'

const sentenceOf = (outcome: DeletionOutcome, locale: UiLocale) =>
  outcome.kind === 'scheduled'
    ? phrase(DELETION_TEXTS.signedOut, locale, { date: deletionDay(outcome.at, locale) })
    : phrase(DELETION_TEXTS[outcome.kind], locale)

/**
 * Shows the result of an account deletion in a toast when the deletion page doesn't show it, and resets the
 * session unless the account stays.
 */
export function DeletionOutcomeHandler() {
  const { viewer, ready, uncertain, locale, resetSession } = useVorda()
  const toast = useToast()
  const made = useDeletionRequest()
  const outcome = useDeletionOutcome()
  const active = useSyncExternalStore(appActivity.onChange, appActivity.isActive)
  const isOnPage = usePathname() === '/account/delete' && outcome?.kind !== 'notDone'
  const untold = active && !isOnPage ? outcome : null

  const tell = useEffectEvent((told: DeletionOutcome) => {
    toast(sentenceOf(told, locale))
    deletions.forget()
    if (told.kind !== 'notDone') resetSession()
  })
  useEffect(() => {
    if (untold) tell(untold)
  }, [untold])

  useEffect(() => {
    if (ready) void deletions.restore()
  }, [ready])
  /** Changes with the session, so that a request without a response is then checked at once. */
  const occasion = made?.stage === 'unheard' && ready && `${uncertain} ${viewer?.id}`
  useEffect(() => {
    if (occasion) void deletions.look()
  }, [occasion])

  const isAnothers = made !== null && viewer !== null && viewer.id !== made.viewerId
  useEffect(() => {
    if (isAnothers) deletions.forget()
  }, [isAnothers])
  return null
}
