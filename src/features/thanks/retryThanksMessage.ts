import { askAs } from '@/client/ask'
import { replaceCachedData } from '@/client/load/replaceCachedData'

/** Tries again to publish the message of a Thanks. Repeated calls create only one comment. */
export async function retryThanksMessage(receiptId: string, viewerId: string | undefined): Promise<void> {
  const receiptPath = `/api/beta/thanks/${encodeURIComponent(receiptId)}` as const
  const options = { body: {}, ifLost: 'sendAgain' } as const
  const answer = await askAs(viewerId)<'retryThanksMessage'>(`${receiptPath}/message`, options)
  // Caches the new receipt, so that it shows even if the next request fails.
  replaceCachedData<'thanksReceipt'>(receiptPath, answer)
}
