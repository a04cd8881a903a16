import { ask } from '@/client/ask'
import { clearIntent, intentKey } from '@/client/intents'
import type { PublicChannelPost } from '@/contract/posts'

/**
 * Gives the coins that were paid. An attempt whose answer got lost is repeated with the same key, and so never paid
 * twice.
 */
export async function buyPost(
  { id }: Pick<PublicChannelPost, 'id'>,
  price: number,
  expectedViewer: string,
): Promise<number> {
  const intent = `post:${id}:${price}`
  const idempotencyKey = await intentKey(expectedViewer, intent)
  const body = { idempotencyKey, expectedCoins: price }
  const { coins } = await ask<'purchaseChannelPost'>(
    `/api/beta/channel-posts/${encodeURIComponent(id)}/purchase`,
    {
      method: 'POST',
      body,
      expectedViewer,
      ifLost: 'sendAgain',
    },
  )
  await clearIntent(expectedViewer, intent).catch(() => {}) // it is paid: an old key costs nothing
  return coins
}
