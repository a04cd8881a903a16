import { useEffect, useEffectEvent } from 'react'
import { sessionRequestScope } from '@/client/api'
import { askAs } from '@/client/ask'
import type { ThanksReceipt } from '@/contract/thanks'
import { appActivity } from '@/platform/appActivity'
import { delay } from '@/rules/runLater'
import { THANKS_RECEIPT_POLL } from '@/rules/thanks/thanksReceipt'

export const thanksReceiptPath = (id: string) => `/api/beta/thanks/${encodeURIComponent(id)}` as const

const isMessagePending = ({ status, messageStatus }: ThanksReceipt) =>
  status === 'PAID' && messageStatus === 'PENDING'

/** Polls a receipt until its comment is no longer pending. Pauses while the app is in the background. */
async function poll(id: string, viewerId: string): Promise<ThanksReceipt | null> {
  const { intervalMs, attempts } = THANKS_RECEIPT_POLL
  let attempt = 0
  while (attempt < attempts) {
    await delay(intervalMs)
    if (sessionRequestScope.isOver(viewerId)) return null
    if (!appActivity.isActive()) continue
    attempt += 1
    const request = askAs(viewerId)<'thanksReceipt'>(thanksReceiptPath(id))
    const answer = await request.catch(() => null) // the next attempt may succeed, and the viewer can refresh, too
    if (answer && !isMessagePending(answer)) return answer
  }
  return null
}

const polledIds = new Set<string>()

interface ReceiptRefresh {
  visible: boolean
  receipt: ThanksReceipt | null
  viewerId: string | null
  onReceipt: (newReceipt: ThanksReceipt) => void
}

/**
 * Polls a paid receipt until its comment is no longer pending. This continues after the sheet or page has
 * closed, because other pages show the comment, too.
 */
export function useThanksReceiptRefresh({ visible, receipt, viewerId, onReceipt }: ReceiptRefresh): void {
  const id = receipt && isMessagePending(receipt) ? receipt.id : null
  // Ignores the response if the receipt has already been updated in another way.
  const tell = useEffectEvent((answer: ThanksReceipt | null) => {
    if (answer?.id === id) onReceipt(answer)
  })
  // Polls again when the sheet opens or closes, unless a poll is running.
  const startPolling = useEffectEvent((receiptId: string, _visible: boolean) => {
    if (!viewerId || polledIds.has(receiptId)) return
    polledIds.add(receiptId)
    void poll(receiptId, viewerId).then(answer => {
      polledIds.delete(receiptId)
      tell(answer)
    })
  })
  useEffect(() => {
    if (id) startPolling(id, visible)
  }, [id, visible])
}
