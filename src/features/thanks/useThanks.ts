import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { sessionRequestScope } from '@/client/api'
import { askAs } from '@/client/ask'
import { publicConfig } from '@/client/config'
import { saveSecureDraft, useSecureDraft } from '@/client/drafts'
import { loadClient } from '@/client/load/loadClient'
import { replaceCachedData } from '@/client/load/replaceCachedData'
import { refreshPublishedThanksComments } from '@/client/load/refreshPublishedThanksComments'
import { useThanksPolicy, useWallet } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { commentInput } from '@/contract/communityInputs'
import type { ThanksReceipt } from '@/contract/thanks'
import { errorCodeOf } from '@/copy/errorKind'
import { errorMessage } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { FORM_WORDS } from '@/design/forms/useSavedForm'
import { useAction } from '@/design/pieces/useAction'
import { useVisibleRef } from '@/design/sheet/useVisibleRef'
import { useToast } from '@/design/toast/useToast'
import { random } from '@/platform/random'
import { phrase } from '@/rules/phrase'
import { availableThanksPolicy } from '@/rules/thanks/availableThanksPolicy'
import { thanksAmountValid, thanksInitialAmount } from '@/rules/thanks/thanksAmounts'
import {
  emptyThanksDraft,
  hasIncompleteThanksIntent,
  restoreThanksDraft,
  type ThanksDraft,
} from '@/rules/thanks/thanksDraft'
import type { ThanksIntent, ThanksRecipient } from '@/rules/thanks/thanksJournal'
import { thanksPaidBalance } from '@/rules/thanks/thanksReceipt'
import { thanksText } from '@/rules/thanks/thanksText'
import { createThanksSender } from './parts/createThanksSender'
import { sendThanks } from './parts/sendThanks'
import { thanksJournals } from './parts/thanksJournals'
import { thanksReceiptPath, useThanksReceiptRefresh } from './parts/useThanksReceiptRefresh'
import { currentThanksPolicy, type ThanksPolicyLoadResult } from './ThanksPolicyProvider'

interface ThanksOptions {
  visible: boolean
  episodeId: string
  /** Null until the work has loaded. */
  recipient: ThanksRecipient | null
  /** If undefined, `useThanks` loads the policy itself. */
  sharedPolicy: ThanksPolicyLoadResult | undefined
  /** Increases each time the viewer asks for a new Thanks. */
  newEntryRequest: number
}

/**
 * The state of a viewer's Thanks for an episode, from the draft to the published comment. Give the component
 * another `key` for another viewer or episode.
 */
export function useThanks({ visible, episodeId, recipient, sharedPolicy, newEntryRequest }: ThanksOptions) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? null
  const verified = viewer?.emailVerified === true
  const [sender] = useState(() =>
    createThanksSender({
      viewerId,
      episodeId,
      firstRequest: newEntryRequest,
      journals: thanksJournals,
      send: sendThanks,
    }),
  )
  const { loadState, unreadable, journal, receipt, started, isSending } = useSyncExternalStore(
    sender.subscribe,
    sender.get,
  )
  useEffect(() => void sender.open(), [sender])

  const [draft, setDraft] = useState(emptyThanksDraft)
  // True when the draft contains an unfinished Thanks from an older app version, which must not be
  // overwritten.
  const [olderIntent, setOlderIntent] = useState(false)
  const draftId = `thanks:${viewerId ?? 'guest'}:${episodeId}`

  const ownPolicy = useThanksPolicy(!sharedPolicy && visible && publicConfig.features.commerce)
  const policy = sharedPolicy ?? ownPolicy
  const availablePolicy = currentThanksPolicy(policy)
  const wallet = useWallet(visible && verified)
  const paidBalance = wallet.loading || wallet.error ? null : thanksPaidBalance(wallet.data)
  const receiptId = journal?.receiptId ?? null
  const recovered = useRead<'thanksReceipt'>(visible && receiptId ? thanksReceiptPath(receiptId) : null)
  const action = useAction()
  const toast = useToast()
  const visibleRef = useVisibleRef(visible)

  // The last policy that has loaded. Unlike `availablePolicy`, it is also set while the policy reloads.
  const lastPolicy = availableThanksPolicy(policy.data)
  const isAmountValid = !lastPolicy || thanksAmountValid(lastPolicy, draft.coins)
  // Replaces an amount that the policy doesn't allow with the default amount.
  const validDraft = isAmountValid ? draft : { ...draft, coins: thanksInitialAmount(lastPolicy) }

  // Null before the viewer has changed anything and after the Thanks was paid, as there is nothing to keep.
  const isUntouched = JSON.stringify(draft) === JSON.stringify(emptyThanksDraft())
  const unsentDraft = isUntouched || receiptId ? null : draft
  const draftLoaded = useSecureDraft(
    draftId,
    unsentDraft,
    stored => {
      setDraft(restoreThanksDraft(stored))
      setOlderIntent(hasIncompleteThanksIntent(stored))
    },
    olderIntent,
  )
  const ready = draftLoaded && loadState === 'read'
  const blocked = !journal && (olderIntent || unreadable)

  function newIntent(): ThanksIntent | null {
    const canPay = paidBalance !== null && paidBalance >= validDraft.coins
    if (!viewerId || !availablePolicy || !recipient || !wallet.data || wallet.data.frozen || !canPay)
      return null
    if (!thanksAmountValid(availablePolicy, validDraft.coins) || !validDraft.body.trim()) return null
    return {
      ...validDraft,
      viewerId,
      episodeId,
      policyId: availablePolicy.id,
      idempotencyKey: random.uuid(),
      recipient: { ...recipient },
    }
  }

  const submit = () =>
    action.run(async () => {
      if (!verified || !ready || blocked) return
      /** Shows the result in a toast if the viewer has closed the sheet. */
      const tell = (words: string) => {
        if (!visibleRef.current) toast(words)
      }
      const sendTask = sender.submit(newIntent, refusedIntent => {
        setDraft(restoreThanksDraft(refusedIntent))
        void policy.reload()
      })
      await sendTask.catch((failure: unknown) => {
        tell(sender.get().journal ? message(locale, 'thanks.uncertain') : errorMessage(failure, locale))
        throw failure
      })
      if (sender.get().receipt) tell(thanksText(locale, 'complete'))
    })

  // If the session ends while the sheet is open, a toast asks to sign in again, and says whether the text was
  // kept.
  const tellSessionEnd = useEffectEvent(() => {
    if (!visible || !verified || receipt || !sessionRequestScope.isOver(viewer.id)) return
    // Signing out deletes the draft, so there is nothing to report unless the Thanks was sent.
    if (sessionRequestScope.hasLeft && !journal) return
    const isKept = journal !== null || draft.editing
    const news = isKept ? phrase(FORM_WORDS.kept, locale) : message(locale, 'creatorAdvanced.sessionExpired')
    toast({ message: news, outlivesSession: true })
  })
  useEffect(() => () => tellSessionEnd(), [])

  const another = () =>
    action.run(async () => {
      // Reads the latest status, which may not be rendered yet.
      const status = sender.get().receipt?.status
      if (!viewerId || (status !== 'PAID' && status !== 'REFUNDED')) return
      // Clears the draft first, so that a viewer who leaves now doesn't find the paid message in it.
      setDraft(emptyThanksDraft())
      await saveSecureDraft(draftId, null)
      await sender.finish()
      setOlderIntent(false)
    })

  const onReceipt = (newReceipt: ThanksReceipt) => {
    replaceCachedData<'thanksReceipt'>(thanksReceiptPath(newReceipt.id), newReceipt)
    // If the viewer has closed the sheet, the list of comments is visible, so it has to show the new comment.
    if (!visibleRef.current && viewerId) void refreshPublishedThanksComments(loadClient, episodeId, viewerId)
  }
  useThanksReceiptRefresh({ visible, receipt, viewerId, onReceipt })
  useEffect(() => {
    if (recovered.data) sender.receive(recovered.data)
  }, [sender, recovered.data])

  const handleNewRequest = useEffectEvent(
    (request: number, serviceReceipt: ThanksReceipt | null | undefined, _receipt: ThanksReceipt | null) => {
      if (sender.takeNewRequest(request, serviceReceipt)) void another()
    },
  )
  const mustWait = !visible || !ready || action.busy
  const serviceReceipt = recovered.loading ? undefined : (recovered.data ?? null)
  // `receipt` is a dependency because `takeNewRequest` reads it from the sender.
  useEffect(() => {
    if (!mustWait) handleNewRequest(newEntryRequest, serviceReceipt, receipt)
  }, [mustWait, newEntryRequest, serviceReceipt, receipt])

  const published = receipt?.status === 'PAID' && receipt.messageStatus === 'PUBLISHED' && receipt.commentId
  const publishedId = published ? receipt.id : null
  useEffect(() => {
    if (publishedId && viewerId) void refreshPublishedThanksComments(loadClient, episodeId, viewerId)
  }, [publishedId, episodeId, viewerId])

  return {
    draft: journal?.intent ?? validDraft,
    change(patch: Partial<ThanksDraft>) {
      if (!sender.get().journal) setDraft(previous => ({ ...previous, ...patch }))
    },
    ready,
    blocked,
    /** True when the Thanks can no longer be changed, only sent again. */
    locked: journal !== null,
    journal,
    receipt,
    policy,
    availablePolicy,
    wallet,
    paidBalance,
    recovered,
    action,
    canLeaveWhileSending: isSending,
    /**
     * True when the Thanks may have been paid, but no receipt has arrived. The viewer can then only send the
     * same Thanks again.
     */
    outcomeUnknown: journal !== null && !receiptId && started,
    error: typeof loadState === 'object' ? errorMessage(loadState.failure, locale) : action.error,
    /** True when the last attempt failed because of the message. */
    messageRefused:
      errorCodeOf(action.failure) === 'INPUT_INVALID' &&
      !commentInput.safeParse({ body: validDraft.body }).success,
    recipient: journal?.intent.recipient ?? recipient,
    submit,
    another,
    refreshReceipt: () =>
      action.run(async () => {
        if (receipt) onReceipt(await askAs(viewerId)<'thanksReceipt'>(thanksReceiptPath(receipt.id)))
      }),
    async flushDraft() {
      // `useSecureDraft` deletes the draft of an untouched Thanks, but only after reading it.
      if (!olderIntent && unsentDraft) await saveSecureDraft(draftId, unsentDraft)
    },
  }
}
