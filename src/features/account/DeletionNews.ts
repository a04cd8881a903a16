import { usePathname } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import { useToast } from '@/design/toast/useToast'
import { appActivity } from '@/platform/appActivity'
import { deletionDay, type DeletionResult } from '@/rules/account/accountDeletion'
import { DELETION_TEXTS } from '@/rules/account/deletionTexts'
import { phrase } from '@/rules/phrase'
import { deletions, useDeletionOutcome, useDeletionRequest } from './deletionRequest'

/**
 * Tells whoever has left the page or the app meanwhile what became of the deletion of their account, and ends their
 * session with it.
 */
export function DeletionNews() {
  const { viewer, ready, uncertain, locale, resetSession } = useVorda()
  const toast = useToast()
  const made = useDeletionRequest()
  const outcome = useDeletionOutcome()
  const active = useSyncExternalStore(appActivity.onChange, appActivity.isActive)
  const untold = usePathname() !== '/account/delete' && active ? outcome : null

  const tell = useEffectEvent((result: DeletionResult) => {
    toast(
      result.kind === 'deleted'
        ? phrase(DELETION_TEXTS.deleted, locale)
        : phrase(DELETION_TEXTS.signedOut, locale, { date: deletionDay(result.at, locale) }),
    )
    deletions.forget()
    resetSession()
  })
  useEffect(() => {
    if (untold) tell(untold)
  }, [untold])

  useEffect(() => {
    if (ready) void deletions.restore()
  }, [ready])
  /** The end of the session tells at once what would be looked for later. */
  const hasNews = made?.stage === 'unheard' && ready && !uncertain && !viewer
  useEffect(() => {
    if (hasNews) void deletions.look()
  }, [hasNews])

  const hasFailed = made?.stage === 'failed' && active
  const tellFailure = useEffectEvent(() => toast(phrase(DELETION_TEXTS.notDone, locale)))
  useEffect(() => {
    if (!hasFailed) return
    tellFailure()
    deletions.forget()
  }, [hasFailed])

  const isAnothers = made !== null && viewer !== null && viewer.id !== made.viewerId
  /** Whoever signs out by themselves, or is asked whether to keep the account, is told nothing that may be wrong. */
  const isOver =
    isAnothers || (made !== null && made.stage !== 'taken' && (!ready || !!viewer?.deletionScheduledFor))
  useEffect(() => {
    if (isOver) deletions.forget()
  }, [isOver])
  return null
}
