import { usePathname } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import { useToast } from '@/design/toast/useToast'
import { appActivity } from '@/platform/appActivity'
import { deletionDateLabel, type DeletionOutcome } from '@/rules/account/accountDeletion'
import { DELETION_TEXTS } from '@/rules/account/deletionTexts'
import { phrase } from '@/rules/phrase'
import { deletionRequests, useDeletionOutcome, useDeletionRequest } from './parts/deletionRequest'

const outcomeText = (outcome: DeletionOutcome, locale: UiLocale) =>
  outcome.kind === 'scheduled'
    ? phrase(DELETION_TEXTS.signedOut, locale, { date: deletionDateLabel(outcome.at, locale) })
    : phrase(DELETION_TEXTS[outcome.kind], locale)

/**
 * Shows the result of a deletion request in a toast, unless the deletion page is open and shows it. Also
 * resets the session, unless the request has failed.
 */
export function DeletionOutcomeHandler() {
  const { viewer, ready, uncertain, locale, resetSession } = useVorda()
  const toast = useToast()
  const request = useDeletionRequest()
  const outcome = useDeletionOutcome()
  const isAppActive = useSyncExternalStore(appActivity.onChange, appActivity.isActive)
  // The deletion page shows every outcome itself, except 'notDone'.
  const isShownOnPage = usePathname() === '/account/delete' && outcome?.kind !== 'notDone'
  const unreportedOutcome = isAppActive && !isShownOnPage ? outcome : null

  const reportOutcome = useEffectEvent((result: DeletionOutcome) => {
    toast(outcomeText(result, locale))
    deletionRequests.forget()
    if (result.kind !== 'notDone') resetSession()
  })
  useEffect(() => {
    if (unreportedOutcome) reportOutcome(unreportedOutcome)
  }, [unreportedOutcome])

  useEffect(() => {
    if (ready) void deletionRequests.restore()
  }, [ready])
  // The effect below checks a deletion request whose response was lost. This key runs the effect again
  // whenever the session changes.
  const sessionKey = request?.stage === 'unheard' && ready && `${uncertain} ${viewer?.id}`
  useEffect(() => {
    if (sessionKey) void deletionRequests.checkResult()
  }, [sessionKey])

  // The outcome concerns only the viewer who requested the deletion.
  const isFromOtherViewer = request !== null && viewer !== null && viewer.id !== request.viewerId
  useEffect(() => {
    if (isFromOtherViewer) deletionRequests.forget()
  }, [isFromOtherViewer])
  return null
}
