import type { CreatorDetail, PublicChannelCard } from '@/contract/catalog'
import { canManageChannel } from '@/rules/channels/canManageChannel'
import type { SampleChannel } from '../content/types'
import { channelText, type StoredChannel } from './storedChannels'
import { channelCode } from './marketingCodes'
import { isReleased, pictureUrl, type Reader } from './reader'
import { publicCatalog } from './publicCatalog'
import { roleIn } from './team'
import { workCard } from './works'

const seriesOf = ({ world }: Reader, { id }: Pick<SampleChannel, 'id'>) =>
  publicCatalog(world).series.filter(({ channelId }) => channelId === id)

export function channelCard(reader: Reader, channel: StoredChannel): PublicChannelCard {
  const { id, slug, image, banner, followers } = channel
  const followed = reader.account?.followed.has(id) === true
  const works = seriesOf(reader, channel)
  const episodes = works.flatMap(one => one.episodes.filter(episode => isReleased(reader, episode)))
  return {
    id,
    slug,
    followed,
    name: channelText(reader, channel, 'name'),
    bio: channelText(reader, channel, 'bio'),
    imageUrl: pictureUrl(image),
    bannerUrl: pictureUrl(banner),
    /** `followers` never changes, so the reader is added here. */
    followerCount: followers + Number(followed),
    workCount: works.length,
    episodeCount: episodes.length,
  }
}

export const channelPage = (reader: Reader, channel: StoredChannel): CreatorDetail => ({
  ...channelCard(reader, channel),
  youtubeUrl: null,
  works: seriesOf(reader, channel).map(one => workCard(reader, one)),
  links: channel.links,
  marketingCode: channelCode(reader, channel),
  canEdit: canManageChannel(roleIn(reader.account, channel), 'EDIT_CONTENT'),
})
