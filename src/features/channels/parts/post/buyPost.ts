import { askAs } from '@/client/ask'
import { clearIntent, intentKey } from '@/client/idempotencyKeys'
import type { PublicChannelPost } from '@/contract/posts'

/**
 * Buys a post and returns the coins that were paid. A retry after a lost response sends the same idempotency
 * key, so the viewer pays only once.
 */
export async function buyPost(
  { id }: Pick<PublicChannelPost, 'id'>,
  price: number,
  viewerId: string,
): Promise<number> {
  const intent = `post:${id}:${price}`
  const idempotencyKey = await intentKey(viewerId, intent)
  const body = { idempotencyKey, expectedCoins: price }
  const path = `/api/beta/channel-posts/${encodeURIComponent(id)}/purchase` as const
  const { coins } = await askAs(viewerId)<'purchaseChannelPost'>(path, { body, ifLost: 'sendAgain' })
  await clearIntent(viewerId, intent).catch(() => {}) // the purchase is complete, so a leftover key does no harm
  return coins
}
