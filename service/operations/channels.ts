import { notFound } from '../http/httpError'
import { channelCard, channelPage } from '../records/channels'
import { channelsIn } from '../records/storedChannels'
import { channelMatches } from '../records/search'
import { textFor } from '../records/reader'
import { publicCatalog } from '../records/publicCatalog'
import { shortVideo } from '../records/videos'
import { pathParam, type Handlers } from './handler'
import { paginate } from './paginate'

export const channelHandlers: Handlers = {
  publicChannels: call => {
    const { q = '', sort, ...page } = call.query
    const matchingChannels = channelsIn(call.world).filter(channel => channelMatches(channel, q))
    // New channels are added at the end, so the reversed list has the newest first.
    const sorted =
      sort === 'FOLLOWERS'
        ? matchingChannels.sort((a, b) => b.followers - a.followers)
        : matchingChannels.toReversed()
    const { items, ...rest } = paginate(sorted, page)
    return { ...rest, items: items.map(channel => channelCard(call, channel)) }
  },
  creator: call => {
    const slug = pathParam(call, 'slug')
    const channel = channelsIn(call.world).find(one => one.slug === slug || one.id === slug)
    if (!channel) throw notFound('CHANNEL_NOT_FOUND')
    return channelPage(call, channel)
  },
  publicChannelVideos: call => {
    const { series, shorts } = publicCatalog(call.world)
    const videos = series
      .filter(({ channelId }) => channelId === pathParam(call, 'id'))
      .flatMap(work =>
        shorts
          .filter(({ seriesId }) => seriesId === work.id)
          .map(short => ({
            ...shortVideo(call, work, short),
            workSlug: work.slug,
            workTitle: textFor(call, work.title),
          })),
      )
    return paginate(videos, { ...call.query, limit: 20 })
  },
}
