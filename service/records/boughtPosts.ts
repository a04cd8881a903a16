import type { ChannelPostPurchase } from '@/contract/posts'
import { perAccount } from '../world/perAccount'

/** An account's purchases of posts, newest first. */
export const boughtPosts = perAccount<ChannelPostPurchase[]>(() => [])
