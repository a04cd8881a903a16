import { askAs } from '@/client/ask'
import { putRead } from '@/client/load/putRead'

/** Has the message of a Thanks published after all. It becomes one comment, however often that is asked for. */
export async function sendMessageAgain(receiptId: string, viewerId: string | undefined): Promise<void> {
  const receipt = `/api/beta/thanks/${encodeURIComponent(receiptId)}` as const
  const call = { body: {}, ifLost: 'sendAgain' } as const
  const answer = await askAs(viewerId)<'retryThanksMessage'>(`${receipt}/message`, call)
  /** What was done shows, though the next reading may be lost. */
  putRead<'thanksReceipt'>(receipt, answer)
}
