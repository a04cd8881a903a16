import { useEffect, useEffectEvent } from 'react'
import { askAs } from '@/client/ask'
import type { ThanksReceipt } from '@/contract/thanks'
import { appActivity } from '@/platform/appActivity'
import { THANKS_RECEIPT_POLL } from '@/rules/thanks/thanksReceipt'

export const receiptPath = (id: string) => `/api/beta/thanks/${encodeURIComponent(id)}` as const

/** Reads again and again until it is stopped. While the app is away nothing is read and nothing counted. */
function poll(id: string, viewerId: string, tell: (newer: ThanksReceipt) => void): () => void {
  const { intervalMs, attempts } = THANKS_RECEIPT_POLL
  let made = 0
  let reading = false
  let stopped = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function schedule() {
    clearTimeout(timer)
    if (!stopped && !reading && made < attempts && appActivity.isActive())
      timer = setTimeout(() => void run(), intervalMs)
  }
  async function run() {
    if (!appActivity.isActive()) return
    made += 1
    reading = true
    const read = askAs(viewerId)<'thanksReceipt'>(receiptPath(id))
    const answer = await read.catch(() => null) // the next one may succeed, and the viewer can ask too
    reading = false
    if (answer && !stopped) tell(answer)
    schedule()
  }
  const stopListening = appActivity.onChange(schedule)
  schedule()
  return () => {
    stopped = true
    clearTimeout(timer)
    stopListening()
  }
}

interface ReceiptRefresh {
  visible: boolean
  receipt: ThanksReceipt | null
  viewerId: string | null
  onReceipt: (newer: ThanksReceipt) => void
}

/** Keeps a paid receipt up to date while its comment waits to be published. */
export function useThanksReceiptRefresh({ visible, receipt, viewerId, onReceipt }: ReceiptRefresh): void {
  const waits = visible && receipt?.status === 'PAID' && receipt.messageStatus === 'PENDING'
  const id = waits ? receipt.id : null
  const tell = useEffectEvent(onReceipt)
  useEffect(() => {
    if (id && viewerId) return poll(id, viewerId, newer => tell(newer))
  }, [id, viewerId])
}
