import type { AppActivity } from '@/platform/appActivity'
import { THANKS_RECEIPT_POLL } from '@/rules/thanks/thanksReceipt'

/**
 * Asks again and again for a receipt whose comment waits to be published. While the app is away nothing is asked and
 * nothing counted. Gives the end of it.
 */
export function pollReceipt(ask: () => Promise<void>, activity: AppActivity): () => void {
  const { intervalMs, attempts } = THANKS_RECEIPT_POLL
  let asked = 0
  let asking = false
  let stopped = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function schedule() {
    clearTimeout(timer)
    if (!stopped && !asking && asked < attempts && activity.isActive())
      timer = setTimeout(() => void run(), intervalMs)
  }
  async function run() {
    if (!activity.isActive()) return
    asked += 1
    asking = true
    await ask().catch(() => {}) // the next one may succeed, and the viewer can ask too
    asking = false
    schedule()
  }
  const stopListening = activity.onChange(schedule)
  schedule()
  return () => {
    stopped = true
    clearTimeout(timer)
    stopListening()
  }
}
