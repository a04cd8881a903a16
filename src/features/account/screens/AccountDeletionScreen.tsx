import { useEffect, useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { Notice } from '@/design/kit/Notice'
import { Card } from '@/design/pieces/Card'
import { Copy } from '@/design/pieces/Copy'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { Session } from '@/design/pieces/Session'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { Screen } from '@/design/screen/Screen'
import { deletionDateLabel, type DeletionOutcome } from '@/rules/account/accountDeletion'
import { DELETION_TEXTS } from '@/rules/account/deletionTexts'
import { phrase } from '@/rules/phrase'
import { AccountDeletionSection, CardTitle, DeletionDate } from '../parts/AccountDeletionSection'
import { deletionRequests, useDeletionOutcome, useDeletionRequest } from '../parts/deletionRequest'

/** The results that replace the form. */
type ShownResult = Exclude<DeletionOutcome, { kind: 'notDone' }>

/** The page that deletes the account. The result stays until the viewer closes it. */
export function AccountDeletionScreen() {
  const { viewer, resetSession } = useVorda()
  const inFront = usePageInFront()
  const outcome = useDeletionOutcome()
  const isRequesting = useDeletionRequest()?.stage === 'asked'
  // A copy of `outcome`, which disappears when the effect below deletes the stored request. After 'notDone',
  // the form stays instead.
  const [result, setResult] = useState<ShownResult | null>(null)
  if (inFront && outcome && outcome.kind !== 'notDone' && !result) setResult(outcome)
  // Deletes the stored request once its result is shown. Resets the session when the viewer closes the result
  // or leaves the page.
  useEffect(() => {
    if (!result) return
    deletionRequests.forget()
    return resetSession
  }, [result, resetSession])
  return (
    // With a result, the changed `key` mounts a new screen, which starts at the top.
    <Screen key={result?.kind} testID="account-delete-screen">
      {result ? (
        <ResultCard result={result} onDone={() => setResult(null)} />
      ) : isRequesting && !viewer ? (
        // The deletion may end the session before its response arrives.
        <LoadingSpinner />
      ) : (
        <Session>{viewer && <AccountDeletionSection viewer={viewer} />}</Session>
      )}
    </Screen>
  )
}

function ResultCard({ result, onDone }: { result: ShownResult; onDone: () => void }) {
  const { locale } = useVorda()
  const doneButton = (
    <KButton size="l" testID="account-deletion-done" onPress={onDone}>
      {phrase(DELETION_TEXTS.ok, locale)}
    </KButton>
  )
  if (result.kind === 'deleted') {
    return (
      <Card>
        <Copy spoken>{phrase(DELETION_TEXTS.deleted, locale)}</Copy>
        {doneButton}
      </Card>
    )
  }
  const keep = message(locale, 'accountDeletion.keepAccount')
  if (result.kind === 'unsure') {
    return (
      <Card>
        <CardTitle>{phrase(DELETION_TEXTS.unsureTitle, locale)}</CardTitle>
        <Copy spoken>{phrase(DELETION_TEXTS.unsure, locale)}</Copy>
        <Copy muted>{phrase(DELETION_TEXTS.unsureUntil, locale, { keep })}</Copy>
        {doneButton}
      </Card>
    )
  }
  const date = deletionDateLabel(result.at, locale)
  return (
    <Card>
      <CardTitle>{phrase(DELETION_TEXTS.requested, locale)}</CardTitle>
      <DeletionDate date={date} />
      <Copy spoken>{phrase(DELETION_TEXTS.signedOut, locale, { date })}</Copy>
      <Notice title={message(locale, 'accountDeletion.changedYourMind')}>
        {phrase(DELETION_TEXTS.signInBefore, locale, { date, keep })}
      </Notice>
      {doneButton}
    </Card>
  )
}
