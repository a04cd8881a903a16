import type { CreatorDetail, PublicChannelCard } from '@/contract/catalog'
import { series } from '../content/catalog'
import type { SampleChannel } from '../content/types'
import type { ShelvedChannel } from './channelShelf'
import { pictureUrl, textFor, type Reader } from './reader'
import { roleIn } from './team'
import { isReleased, workCard } from './works'

const seriesOf = ({ id }: Pick<SampleChannel, 'id'>) => series.filter(({ channelId }) => channelId === id)

export function channelCard(reader: Reader, channel: ShelvedChannel): PublicChannelCard {
  const { id, slug, name, bio, image, banner, followers } = channel
  const followed = reader.account?.followed.has(id) === true
  const works = seriesOf(channel)
  const episodes = works.flatMap(one => one.episodes.filter(episode => isReleased(reader, episode)))
  return {
    id,
    slug,
    followed,
    name: textFor(reader, name),
    bio: textFor(reader, bio),
    imageUrl: pictureUrl(image),
    bannerUrl: pictureUrl(banner),
    followerCount: followers + Number(followed),
    workCount: works.length,
    episodeCount: episodes.length,
  }
}

export const channelPage = (reader: Reader, channel: ShelvedChannel): CreatorDetail => ({
  ...channelCard(reader, channel),
  youtubeUrl: null,
  works: seriesOf(channel).map(one => workCard(reader, one)),
  links: channel.links,
  canEdit: roleIn(reader.account, channel) === 'OWNER',
})
