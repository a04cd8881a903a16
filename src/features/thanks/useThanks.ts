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
  const [sending] = useState(() =>
    createThanksSender({
      viewerId,
      episodeId,
      firstRequest: newEntryRequest,
      journals: thanksJournals,
      send: sendThanks,
    }),
  )
  const { read, unreadable, journal, receipt, started, isSending } = useSyncExternalStore(
    sending.subscribe,
    sending.get,
  )
  useEffect(() => void sending.open(), [sending])

  const [written, setWritten] = useState(emptyThanksDraft)
  /**
   * True when the draft contains an unfinished Thanks from an older app version, which must not be
   * overwritten.
   */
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
  const seen = useVisibleRef(visible)

  /** Replaces an amount that the policy doesn't allow with the default amount. */
  const knownPolicy = availableThanksPolicy(policy.data)
  const amountStands = !knownPolicy || thanksAmountValid(knownPolicy, written.coins)
  const editable = amountStands ? written : { ...written, coins: thanksInitialAmount(knownPolicy) }

  const draftRead = useSecureDraft(
    draftId,
    written,
    stored => {
      setWritten(restoreThanksDraft(stored))
      setOlderIntent(hasIncompleteThanksIntent(stored))
    },
    olderIntent,
  )
  const ready = draftRead && read === 'read'
  const blocked = !journal && (olderIntent || unreadable)

  function newIntent(): ThanksIntent | null {
    const payable = paidBalance !== null && paidBalance >= editable.coins
    if (!viewerId || !availablePolicy || !recipient || !wallet.data || wallet.data.frozen || !payable)
      return null
    if (!thanksAmountValid(availablePolicy, editable.coins) || !editable.body.trim()) return null
    return {
      ...editable,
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
        if (!seen.current) toast(words)
      }
      const sent = sending.submit(newIntent, refused => {
        setWritten(restoreThanksDraft(refused))
        void policy.reload()
      })
      await sent.catch((failure: unknown) => {
        tell(sending.get().journal ? message(locale, 'thanks.uncertain') : errorMessage(failure, locale))
        throw failure
      })
      if (sending.get().receipt) tell(thanksText(locale, 'complete'))
    })

  /**
   * If the session ends while the sheet is open, a toast asks to sign in again, and says whether the text was
   * kept.
   */
  const leave = useEffectEvent(() => {
    if (!visible || !verified || receipt || !sessionRequestScope.isOver(viewer.id)) return
    /** Signing out deletes the draft, so there is nothing to report unless the Thanks was sent. */
    if (sessionRequestScope.hasLeft && !journal) return
    const isKept = journal !== null || written.editing
    const news = isKept ? phrase(FORM_WORDS.kept, locale) : message(locale, 'creatorAdvanced.sessionExpired')
    toast({ message: news, outlivesSession: true })
  })
  useEffect(() => () => leave(), [])

  const another = () =>
    action.run(async () => {
      /** Reads the latest status, which may not be rendered yet. */
      const status = sending.get().receipt?.status
      if (!viewerId || (status !== 'PAID' && status !== 'REFUNDED')) return
      const fresh = {
        ...emptyThanksDraft(),
        coins: availablePolicy ? thanksInitialAmount(availablePolicy) : 0,
      }
      /** Clears the draft first, so that a viewer who leaves now doesn't find the paid message in it. */
      setWritten(fresh)
      await saveSecureDraft(draftId, fresh)
      await sending.finish()
      setOlderIntent(false)
    })

  const onReceipt = (newer: ThanksReceipt) => {
    replaceCachedData<'thanksReceipt'>(thanksReceiptPath(newer.id), newer)
    /**
     * If the viewer has closed the sheet, the list of comments is visible, so it has to show the new comment.
     */
    if (!seen.current && viewerId) void refreshPublishedThanksComments(loadClient, episodeId, viewerId)
  }
  useThanksReceiptRefresh({ visible, receipt, viewerId, onReceipt })
  useEffect(() => {
    if (recovered.data) sending.receive(recovered.data)
  }, [sending, recovered.data])

  const enter = useEffectEvent(
    (request: number, known: ThanksReceipt | null | undefined, _held: ThanksReceipt | null) => {
      if (sending.takeNewRequest(request, known)) void another()
    },
  )
  const entryWaits = !visible || !ready || action.busy
  const known = recovered.loading ? undefined : (recovered.data ?? null)
  useEffect(() => {
    if (!entryWaits) enter(newEntryRequest, known, receipt)
  }, [entryWaits, newEntryRequest, known, receipt])

  const published = receipt?.status === 'PAID' && receipt.messageStatus === 'PUBLISHED' && receipt.commentId
  const publishedId = published ? receipt.id : null
  useEffect(() => {
    if (publishedId && viewerId) void refreshPublishedThanksComments(loadClient, episodeId, viewerId)
  }, [publishedId, episodeId, viewerId])

  return {
    draft: journal?.intent ?? editable,
    change(patch: Partial<ThanksDraft>) {
      if (!sending.get().journal) setWritten(draft => ({ ...draft, ...patch }))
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
    error: typeof read === 'object' ? errorMessage(read.failure, locale) : action.error,
    /** True when the last attempt failed because of the message. */
    messageRefused:
      errorCodeOf(action.failure) === 'INPUT_INVALID' &&
      !commentInput.safeParse({ body: editable.body }).success,
    recipient: journal?.intent.recipient ?? recipient,
    submit,
    another,
    refreshReceipt: () =>
      action.run(async () => {
        if (receipt) onReceipt(await askAs(viewerId)<'thanksReceipt'>(thanksReceiptPath(receipt.id)))
      }),
    async flushDraft() {
      if (!olderIntent) await saveSecureDraft(draftId, written)
    },
  }
}
