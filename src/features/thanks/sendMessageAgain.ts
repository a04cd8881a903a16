import { askAs } from '@/client/ask'
import { putRead } from '@/client/load/putRead'

/** Requests again that the message of a Thanks is published. Repeated calls create only one comment. */
export async function sendMessageAgain(receiptId: string, viewerId: string | undefined): Promise<void> {
  const receipt = `/api/beta/thanks/${encodeURIComponent(receiptId)}` as const
  const call = { body: {}, ifLost: 'sendAgain' } as const
  const answer = await askAs(viewerId)<'retryThanksMessage'>(`${receipt}/message`, call)
  /** Caches the new receipt, so that it shows even if the next request fails. */
  putRead<'thanksReceipt'>(receipt, answer)
}
