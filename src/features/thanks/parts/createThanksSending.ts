import { ClientError } from '@/client/http/ClientError'
import { thanksInput, type ThanksInput, type ThanksReceipt } from '@/contract/thanks'
import { createStore } from '@/rules/createStore'
import { thanksRequest, type ThanksIntent, type ThanksJournal } from '@/rules/thanks/thanksJournal'
import { thanksRejectionIsDefinitive } from '@/rules/thanks/thanksReceipt'
import type { ThanksJournals } from './thanksJournals'

export interface ThanksSendingState {
  /** Whether the journal has been looked for; a failure keeps anything from being sent. */
  read: 'reading' | 'read' | { failure: unknown }
  /** An earlier Thanks is stored in a form that can't be read. */
  unreadable: boolean
  journal: ThanksJournal | null
  receipt: ThanksReceipt | null
  /** The Thanks of the journal may have reached the service. */
  started: boolean
  /** The Thanks is stored and on its way: the viewer can go on. */
  isSending: boolean
}

const NONE = { journal: null, receipt: null, started: false, unreadable: false } as const

/** The service's own rules, before anything is stored that it would never take. */
function check(request: ThanksInput) {
  const issue = thanksInput.safeParse(request).error?.issues[0]
  if (!issue) return
  const code = issue.path[0] === 'anchor' ? 'COMMENT_ANCHOR_INVALID' : 'INPUT_INVALID'
  throw new ClientError(code, 'This Thanks cannot be sent.', 400)
}

/** Whether the Thanks is over. One that is written wrongly would be refused each time that it is sent again. */
const isRefused = (failure: unknown) =>
  failure instanceof ClientError &&
  (failure.code === 'INPUT_INVALID' || thanksRejectionIsDefinitive(failure.code))

interface ThanksSendingOptions {
  viewerId: string | null
  episodeId: string
  /** The last request for a Thanks that the viewer has made before now. */
  entry: number
  journals: ThanksJournals
  send: (request: ThanksInput, viewerId: string) => Promise<ThanksReceipt>
}

/** Sends the Thanks of one viewer for one episode. Sent again after a lost answer it stays the same, and is paid once. */
export function createThanksSending({ viewerId, episodeId, entry, journals, send }: ThanksSendingOptions) {
  const store = createStore<ThanksSendingState>({ ...NONE, read: 'reading', isSending: false })
  const update = (change: Partial<ThanksSendingState>) => store.set({ ...store.get(), ...change })
  /** The receipt of the Thanks that was sent from here, until it has been seen. */
  let justSent: string | null = null
  let answeredEntry = entry

  async function giveUp(intent: ThanksIntent) {
    await journals.clearThanksJournal(intent.viewerId, intent.episodeId)
    update(NONE)
  }

  return {
    get: store.get,
    subscribe: store.subscribe,

    async open(): Promise<void> {
      if (viewerId === null) return update({ read: 'read' })
      try {
        const { journal, invalid } = await journals.loadThanksJournal(viewerId, episodeId)
        update({ read: 'read', journal, started: journal !== null, unreadable: invalid })
      } catch (failure) {
        update({ read: { failure } })
      }
    },

    /**
     * Sends what the journal holds, or else a new Thanks. Fails with the reason. `onOver` gets back what was refused
     * for good; after any other failure the next call sends the same again.
     */
    async submit(create: () => ThanksIntent | null, onOver: (intent: ThanksIntent) => void): Promise<void> {
      const { journal: held, receipt } = store.get()
      if (receipt || held?.receiptId) return
      const intent = held?.intent ?? create()
      if (!intent) return
      const request = thanksRequest(intent)
      try {
        check(request)
        update({ journal: { intent, receiptId: null } })
        await journals.saveThanksJournal({ intent, receiptId: null })
        update({ started: true, isSending: true })
        const paid = await send(request, intent.viewerId)
        justSent = paid.id
        const journal = { intent, receiptId: paid.id }
        update({ receipt: paid, journal })
        /** Without it the next start sends the same Thanks again, and gets the same receipt. */
        await journals.saveThanksJournal(journal).catch(() => {})
      } catch (failure) {
        if (isRefused(failure)) {
          if (store.get().journal) await giveUp(intent)
          onOver(intent)
        }
        throw failure
      } finally {
        update({ isSending: false })
      }
    },

    /** A newer state of the same receipt. */
    receive(receipt: ThanksReceipt): void {
      if (receipt.id === store.get().journal?.receiptId) update({ receipt })
    },

    /** Makes room for another Thanks. */
    async finish(): Promise<void> {
      if (viewerId !== null) await journals.clearThanksJournal(viewerId, episodeId)
      update(NONE)
    },

    /**
     * Whether somebody who asked for a Thanks gets an empty one in place of the receipt of the last. Each request
     * is answered once; `read` is what the service last said of that receipt, undefined while it is being asked.
     */
    startsAnew(request: number, read: ThanksReceipt | null | undefined): boolean {
      const { journal, receipt } = store.get()
      const answered = request === answeredEntry
      if (receipt && receipt.id === justSent) {
        justSent = null
        answeredEntry = request
        return false
      }
      if (answered) return false
      const known = journal?.receiptId && read?.id === journal.receiptId && read.episodeId === episodeId
      if (journal?.receiptId && read === undefined) return false
      if (known && receipt !== read) return false
      answeredEntry = request
      return Boolean(known) && (read?.status === 'PAID' || read?.status === 'REFUNDED')
    },
  }
}
