import { useEffect, useEffectEvent } from 'react'
import { requestScope } from '@/client/api'
import { askAs } from '@/client/ask'
import type { ThanksReceipt } from '@/contract/thanks'
import { appActivity } from '@/platform/appActivity'
import { delay } from '@/rules/runLater'
import { THANKS_RECEIPT_POLL } from '@/rules/thanks/thanksReceipt'

export const receiptPath = (id: string) => `/api/beta/thanks/${encodeURIComponent(id)}` as const

const isWaiting = ({ status, messageStatus }: ThanksReceipt) =>
  status === 'PAID' && messageStatus === 'PENDING'

/** Reads again and again until the comment waits no more. While the app is away nothing is read and nothing counted. */
async function poll(id: string, viewerId: string): Promise<ThanksReceipt | null> {
  const { intervalMs, attempts } = THANKS_RECEIPT_POLL
  for (let made = 0; made < attempts;) {
    await delay(intervalMs)
    if (requestScope.isOver(viewerId)) return null
    if (!appActivity.isActive()) continue
    made += 1
    const read = askAs(viewerId)<'thanksReceipt'>(receiptPath(id))
    const answer = await read.catch(() => null) // the next one may succeed, and the viewer can ask too
    if (answer && !isWaiting(answer)) return answer
  }
  return null
}

/** The receipts that are being read. */
const polled = new Set<string>()

interface ReceiptRefresh {
  visible: boolean
  receipt: ThanksReceipt | null
  viewerId: string | null
  onReceipt: (newer: ThanksReceipt) => void
}

/**
 * Looks what becomes of the comment of a paid receipt that waits to be published. It goes on when the sheet closes and
 * when its page goes: the comment shows on others as well.
 */
export function useThanksReceiptRefresh({ visible, receipt, viewerId, onReceipt }: ReceiptRefresh): void {
  const id = receipt && isWaiting(receipt) ? receipt.id : null
  /** What the viewer has learned meanwhile is newer. */
  const tell = useEffectEvent((answer: ThanksReceipt | null) => {
    if (answer?.id === id) onReceipt(answer)
  })
  /** Whoever opens or closes the sheet has it looked for again. */
  const look = useEffectEvent((waiting: string, _visible: boolean) => {
    if (!viewerId || polled.has(waiting)) return
    polled.add(waiting)
    void poll(waiting, viewerId).then(answer => {
      polled.delete(waiting)
      tell(answer)
    })
  })
  useEffect(() => {
    if (id) look(id, visible)
  }, [id, visible])
}
