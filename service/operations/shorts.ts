import type { ClipFeedItem } from '@/contract/catalog'
import type { SampleShort } from '../content/types'
import { videoFileOf } from '../content/videos'
import { ageLocked } from '../records/access'
import type { Reader } from '../records/reader'
import { publicCatalog } from '../records/publicCatalog'
import { shortVideo } from '../records/videos'
import { creatorSummary, workCard } from '../records/works'
import type { Handlers } from './handler'

function feedItem(reader: Reader, short: SampleShort): ClipFeedItem {
  const work = publicCatalog(reader.world).series.find(({ id }) => id === short.seriesId)
  if (!work) throw new Error(`There is no series ${short.seriesId}.`)
  const channel = creatorSummary(reader, work)
  const episode = work.episodes.find(one => one.id === short.episodeId)
  const { width, height } = videoFileOf(short.video)
  return {
    ...shortVideo(reader, work, short),
    width,
    height,
    work: workCard(reader, work),
    channel: {
      id: channel.id,
      slug: channel.slug,
      name: channel.name,
      imageUrl: channel.imageUrl,
      followed: channel.followed,
    },
    watch: episode ? { episodeId: episode.id, number: episode.number } : null,
    conversation: { kind: 'CLIP', id: short.id },
    viewCount: short.views + reader.world.viewersOf(short.id).size,
  }
}

/** Returns the shorts by number of views, but the one with the id `start` first. */
const beginningWith = (shorts: readonly SampleShort[], start: string | undefined) =>
  shorts.toSorted((a, b) => Number(b.id === start) - Number(a.id === start) || b.views - a.views)

export const shortHandlers: Handlers = {
  publicClipFeed: call => {
    const { series, shorts } = publicCatalog(call.world)
    // The feed plays automatically, so it contains only clips that the viewer may watch.
    const watchableShorts = shorts.filter(({ seriesId }) => {
      const work = series.find(({ id }) => id === seriesId)
      return !ageLocked(call, { adult: work?.rating === '19' })
    })
    const { cursor = '', limit = 10 } = call.query
    // The app sends `start` only for the first page. All pages need the same order, so the cursor contains
    // `start`, too: "<offset>~<start>".
    const [offset, start = call.query.start] = cursor.split('~')
    const from = Number(offset) || 0
    const end = from + limit
    return {
      items: beginningWith(watchableShorts, start)
        .slice(from, end)
        .map(short => feedItem(call, short)),
      nextCursor: end < watchableShorts.length ? [end, start].filter(Boolean).join('~') : null,
    }
  },
}
