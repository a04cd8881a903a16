import type { PublicChannelPost } from '@/contract/posts'
import { posts } from '../content/catalog'
import type { SamplePost } from '../content/types'
import { isoOf, textFor, type Reader } from '../records/reader'
import { param, type Handlers } from './handler'
import { pageOf } from './pageOf'

const PAYWALL = '<hr data-paywall>'

/** A post as a list shows it: without what is for buyers, and without its pictures. */
function listedPost(
  reader: Reader,
  { id, title, body, price, publishedOn, likes }: SamplePost,
): PublicChannelPost {
  const [free = ''] = textFor(reader, body).split(PAYWALL)
  return {
    id,
    title: textFor(reader, title),
    body: free
      .replaceAll(/<[^>]*>/g, ' ')
      .replaceAll(/\s+/g, ' ')
      .trim(),
    createdAt: isoOf(reader, publishedOn),
    likeCount: likes,
    ...(price > 0 && { coinPrice: price, locked: true }),
  }
}

export const postHandlers: Handlers = {
  publicWorkPosts: call => {
    const found = posts.filter(({ seriesId }) => seriesId === param(call, 'id'))
    const { items, nextOffset } = pageOf(found, {
      offset: Number(call.query.offset ?? 0),
      limit: Number(call.query.limit ?? 20),
    })
    return { items: items.map(post => listedPost(call, post)), nextOffset }
  },
}
