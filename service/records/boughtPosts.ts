import type { PurchasedPost } from '@/contract/posts'
import { perAccount } from '../world/perAccount'

/** The posts that a person has paid for, the last one first. */
export const boughtPosts = perAccount<PurchasedPost[]>(() => [])
