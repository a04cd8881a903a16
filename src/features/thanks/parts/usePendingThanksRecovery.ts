import { useEffect, useEffectEvent, useRef } from 'react'
import type { ThanksJournal } from '@/rules/thanks/thanksJournal'

interface PendingRecovery {
  visible: boolean
  ready: boolean
  journal: ThanksJournal | null
  hasReceipt: boolean
  onRecover: (() => void) | undefined
}

/**
 * Calls `onRecover` once if a sent Thanks got no response and the dialog is hidden, so that the dialog opens.
 */
export function usePendingThanksRecovery({
  visible,
  ready,
  journal,
  hasReceipt,
  onRecover,
}: PendingRecovery): void {
  const handledKey = useRef<string | null>(null)
  const key = ready && !hasReceipt && journal?.receiptId === null ? journal.intent.idempotencyKey : null
  const recover = useEffectEvent((pendingKey: string) => {
    if (handledKey.current === pendingKey) return
    handledKey.current = pendingKey
    if (!visible) onRecover?.()
  })
  useEffect(() => {
    if (key) recover(key)
  }, [key])
}
