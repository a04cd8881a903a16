import type { Channel, ChannelRole } from '@/contract/channels'
import { channels } from '../content/catalog'
import type { SampleChannel } from '../content/types'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { channelsIn, type ShelvedChannel } from './channelShelf'
import { pictureUrl, textFor, type Reader } from './reader'

/** By channel. The sample creator runs one and helps with another. */
const roles = perAccount<Map<string, ChannelRole>>(({ email }) => {
  const given: Record<string, ChannelRole> =
    email === 'creator@vorda.example' ? { 'odd-socks': 'OWNER', 'lantern-row': 'EDITOR' } : {}
  return new Map(channels.flatMap(({ id, slug }) => (given[slug] ? [[id, given[slug]]] : [])))
})

export const roleIn = (account: Account | null, { id }: Pick<SampleChannel, 'id'>): ChannelRole | null =>
  (account && roles(account).get(id)) ?? null

export const channelsOf = ({ world }: Pick<Reader, 'world'>, account: Account) =>
  channelsIn(world).filter(channel => roleIn(account, channel))

/** The channel as its members see it. */
export function managedChannel(reader: Reader, channel: ShelvedChannel): Channel {
  const { id, slug, name, bio, image, banner, profileAssetId, bannerAssetId, links } = channel
  return {
    id,
    handle: slug,
    name: textFor(reader, name),
    bio: textFor(reader, bio),
    imageUrl: pictureUrl(image),
    bannerUrl: pictureUrl(banner),
    profileAssetId,
    bannerAssetId,
    links,
    role: roleIn(reader.account, channel),
  }
}
