import { askAs } from '@/client/ask'
import { clearIntent, intentKey } from '@/client/intents'
import type { PublicChannelPost } from '@/contract/posts'

/**
 * Gives the coins that were paid. An attempt whose answer got lost is repeated with the same key, and so never paid
 * twice.
 */
export async function buyPost(
  { id }: Pick<PublicChannelPost, 'id'>,
  price: number,
  viewerId: string,
): Promise<number> {
  const intent = `post:${id}:${price}`
  const idempotencyKey = await intentKey(viewerId, intent)
  const body = { idempotencyKey, expectedCoins: price }
  const address = `/api/beta/channel-posts/${encodeURIComponent(id)}/purchase` as const
  const { coins } = await askAs(viewerId)<'purchaseChannelPost'>(address, { body, ifLost: 'sendAgain' })
  await clearIntent(viewerId, intent).catch(() => {}) // it is paid: an old key costs nothing
  return coins
}
