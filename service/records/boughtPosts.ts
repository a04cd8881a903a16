import type { ChannelPostPurchase } from '@/contract/posts'
import { perAccount } from '../world/perAccount'

/** What a person has paid for posts, the last one first. */
export const boughtPosts = perAccount<ChannelPostPurchase[]>(() => [])
