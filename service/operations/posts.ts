import { randomUUID } from 'node:crypto'
import type { ChannelPostPurchase } from '@/contract/posts'
import { posts } from '../content/catalog'
import type { SamplePost } from '../content/types'
import { HttpError } from '../http/httpError'
import { ageLocked } from '../records/access'
import { boughtPosts } from '../records/boughtPosts'
import { requestTranslation, findPost, likePost, postFor, postTranslationSettings } from '../records/posts'
import { spendCoins } from '../records/wallet'
import type { Reader } from '../records/reader'
import type { Account } from '../world/createWorld'
import { runOnce } from '../world/runOnce'
import { pathParam, signedIn, type Handlers } from './handler'
import { paginate } from './paginate'

/** True when the account has turned off automatic translation. Guests always get translations. */
const wantsOriginal = ({ account }: Reader) => account !== null && !postTranslationSettings(account).enabled

function postPage(
  reader: Reader,
  foundPosts: readonly SamplePost[],
  { offset = 0, limit = 20 }: { offset?: number | string; limit?: number | string },
) {
  const { items, nextOffset } = paginate([...foundPosts], { offset: Number(offset), limit: Number(limit) })
  return { items: items.map(post => postFor(reader, post, wantsOriginal(reader))), nextOffset }
}

const oldestFirst = (foundPosts: readonly SamplePost[]) =>
  foundPosts.toSorted((a, b) => a.publishedOn - b.publishedOn)

function buyPost(
  reader: Reader,
  account: Account,
  post: SamplePost,
  expectedCoins: number,
): ChannelPostPurchase {
  const existingPurchase = boughtPosts(account).find(({ postId }) => postId === post.id)
  if (existingPurchase) return existingPurchase
  if (post.price === 0) throw new HttpError(409, 'CHANNEL_POST_NOT_PAID', 'This post is free.')
  if (ageLocked(reader, post)) {
    throw new HttpError(403, 'ADULT_VERIFICATION_REQUIRED', 'Only adults may buy this post.')
  }
  if (expectedCoins !== post.price) {
    throw new HttpError(409, 'CHANNEL_POST_PRICE_CHANGED', 'The price has changed.')
  }
  const now = reader.world.clock()
  spendCoins(account, 'PURCHASE', post.price, now)
  const purchase = {
    id: randomUUID(),
    postId: post.id,
    coins: post.price,
    balance: account.coins,
    createdAt: new Date(now).toISOString(),
  }
  boughtPosts(account).unshift(purchase)
  return purchase
}

export const postHandlers: Handlers = {
  publicChannelPosts: call => {
    const channelPosts = posts.filter(({ channelId }) => channelId === pathParam(call, 'id'))
    return postPage(call, oldestFirst(channelPosts).toReversed(), call.query)
  },
  publicWorkPosts: call => {
    const workPosts = oldestFirst(posts.filter(({ seriesId }) => seriesId === pathParam(call, 'id')))
    return postPage(call, call.query.sort === 'NEWEST' ? workPosts.toReversed() : workPosts, call.query)
  },
  publicChannelPost: call => postFor(call, findPost(pathParam(call, 'id')), wantsOriginal(call)),
  setChannelPostLiked: call => {
    signedIn(call)
    return likePost(call, findPost(pathParam(call, 'id')), call.body.liked)
  },

  purchaseChannelPost: call => {
    const account = signedIn(call)
    const post = findPost(pathParam(call, 'id'))
    return runOnce(account, { ...call.body, postId: post.id }, () =>
      buyPost(call, account, post, call.body.expectedCoins),
    )
  },
  purchasedPosts: call => {
    const purchases = boughtPosts(signedIn(call))
    const { offset, limit } = call.query
    const { items, ...page } = paginate(purchases, {
      offset: Number(offset ?? 0),
      limit: Number(limit ?? 20),
    })
    return {
      ...page,
      items: items.map(({ postId, coins, createdAt }) => {
        const { work, ...post } = postFor(call, findPost(postId), wantsOriginal(call))
        return { ...post, work, paidCoins: coins, purchasedAt: createdAt }
      }),
    }
  },

  recordPostTranslationRead: call => {
    const reader = { ...call, locale: call.body.language }
    const pending = call.body.enabled !== false && requestTranslation(reader, findPost(pathParam(call, 'id')))
    return { ok: true, pending, queued: Number(pending) }
  },
  postTranslation: call => {
    const { lang, original } = call.query
    return postFor(
      { ...call, locale: lang ?? call.locale },
      findPost(pathParam(call, 'id')),
      String(original) === 'true',
    )
  },
  postTranslationPreference: call => postTranslationSettings(signedIn(call)),
  setPostTranslationPreference: call => Object.assign(postTranslationSettings(signedIn(call)), call.body),
}
