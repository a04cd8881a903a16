import { ClientError } from '@/client/http/ClientError'
import { thanksInput, type ThanksInput, type ThanksReceipt } from '@/contract/thanks'
import { createStore } from '@/rules/createStore'
import { thanksRequest, type ThanksIntent, type ThanksJournal } from '@/rules/thanks/thanksJournal'
import { thanksRejectionIsDefinitive } from '@/rules/thanks/thanksReceipt'
import type { ThanksJournals } from './thanksJournals'

export interface ThanksSenderState {
  /**
   * Whether the journal, which contains the stored Thanks, has been loaded. Until then, and after a failure,
   * nothing can be sent.
   */
  loadState: 'reading' | 'read' | { failure: unknown }
  /** True when a Thanks is stored that can't be parsed. */
  unreadable: boolean
  journal: ThanksJournal | null
  receipt: ThanksReceipt | null
  /** True when the Thanks in the journal may have reached the service. */
  started: boolean
  /** True while the stored Thanks is being sent. The viewer may close the dialog meanwhile. */
  isSending: boolean
}

const NONE = { journal: null, receipt: null, started: false, unreadable: false } as const

/** Throws when the service would refuse the request, before anything is stored. */
function check(request: ThanksInput) {
  const issue = thanksInput.safeParse(request).error?.issues[0]
  if (!issue) return
  const code = issue.path[0] === 'anchor' ? 'COMMENT_ANCHOR_INVALID' : 'INPUT_INVALID'
  throw new ClientError(code, 'This Thanks cannot be sent.', 400)
}

/** True when the Thanks was definitely refused, so no coins were spent and its journal can be deleted. */
const isRefused = (failure: unknown) =>
  failure instanceof ClientError &&
  (failure.code === 'INPUT_INVALID' || thanksRejectionIsDefinitive(failure.code))

interface ThanksSenderOptions {
  viewerId: string | null
  episodeId: string
  /**
   * The value of `newEntryRequest` at the first render. Only a different value later asks for a new Thanks.
   */
  firstRequest: number
  journals: ThanksJournals
  send: (request: ThanksInput, viewerId: string) => Promise<ThanksReceipt>
}

/**
 * Sends a viewer's Thanks for an episode. After a lost response it is sent again unchanged, so that it is
 * paid only once.
 */
export function createThanksSender({
  viewerId,
  episodeId,
  firstRequest,
  journals,
  send,
}: ThanksSenderOptions) {
  const store = createStore<ThanksSenderState>({ ...NONE, loadState: 'reading', isSending: false })
  const update = (change: Partial<ThanksSenderState>) => store.set({ ...store.get(), ...change })
  // Id of the receipt that has just arrived, until the viewer has seen it.
  let justSentId: string | null = null
  let handledRequest = firstRequest

  async function giveUp(intent: ThanksIntent) {
    await journals.clearThanksJournal(intent.viewerId, intent.episodeId)
    update(NONE)
  }

  return {
    get: store.get,
    subscribe: store.subscribe,

    async open(): Promise<void> {
      if (viewerId === null) return update({ loadState: 'read' })
      try {
        const { journal, invalid } = await journals.loadThanksJournal(viewerId, episodeId)
        update({ loadState: 'read', journal, started: journal !== null, unreadable: invalid })
      } catch (failure) {
        update({ loadState: { failure } })
      }
    },

    /**
     * Sends the Thanks in the journal, or a new Thanks if the journal is empty. Rejects if sending fails. If
     * the Thanks was refused, `onRefused` is called with it. After other errors, the next call sends the same
     * Thanks again.
     */
    async submit(
      create: () => ThanksIntent | null,
      onRefused: (intent: ThanksIntent) => void,
    ): Promise<void> {
      const { journal: storedJournal, receipt } = store.get()
      if (receipt || storedJournal?.receiptId) return
      const intent = storedJournal?.intent ?? create()
      if (!intent) return
      const request = thanksRequest(intent)
      try {
        check(request)
        update({ journal: { intent, receiptId: null } })
        await journals.saveThanksJournal({ intent, receiptId: null })
        update({ started: true, isSending: true })
        const newReceipt = await send(request, intent.viewerId)
        justSentId = newReceipt.id
        const journal = { intent, receiptId: newReceipt.id }
        update({ receipt: newReceipt, journal })
        // An error is ignored. After a restart, the viewer can then send the same Thanks again, and the
        // service returns the existing receipt.
        await journals.saveThanksJournal(journal).catch(() => {})
      } catch (failure) {
        if (isRefused(failure)) {
          // The journal is still empty if `check` has refused a new Thanks.
          if (store.get().journal) await giveUp(intent)
          onRefused(intent)
        }
        throw failure
      } finally {
        update({ isSending: false })
      }
    },

    /** Call with a newer version of the receipt. */
    receive(receipt: ThanksReceipt): void {
      if (receipt.id === store.get().journal?.receiptId) update({ receipt })
    },

    /** Deletes a finished Thanks from the journal, so that the viewer can send another one. */
    async finish(): Promise<void> {
      if (viewerId !== null) await journals.clearThanksJournal(viewerId, episodeId)
      update(NONE)
    },

    /**
     * Returns true when the viewer asks for another Thanks, so that an empty form replaces the last receipt.
     * `request` is the value of `newEntryRequest`, and each value counts only once. `serviceReceipt` is
     * undefined while it loads.
     */
    takeNewRequest(request: number, serviceReceipt: ThanksReceipt | null | undefined): boolean {
      const { journal, receipt } = store.get()
      // The viewer has not seen this receipt yet, so the request does not replace it.
      if (receipt && receipt.id === justSentId) {
        justSentId = null
        handledRequest = request
        return false
      }
      if (request === handledRequest) return false
      // Until the service's receipt has loaded and `receive` has stored it, the request stays open.
      if (journal?.receiptId && serviceReceipt === undefined) return false
      const isReceiptOfJournal =
        journal?.receiptId &&
        serviceReceipt?.id === journal.receiptId &&
        serviceReceipt.episodeId === episodeId
      if (isReceiptOfJournal && receipt !== serviceReceipt) return false
      handledRequest = request
      const isFinished = serviceReceipt?.status === 'PAID' || serviceReceipt?.status === 'REFUNDED'
      return Boolean(isReceiptOfJournal) && isFinished
    },
  }
}
