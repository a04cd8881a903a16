import type { Channel, ChannelRole } from '@/contract/channels'
import { channels } from '../content/catalog'
import type { SampleChannel } from '../content/types'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { channelsIn, type StoredChannel } from './storedChannels'
import { pictureUrl, textFor, type Reader } from './reader'

/** Roles by channel id. The sample creator owns one channel and edits another. */
const roles = perAccount<Map<string, ChannelRole>>(({ email }) => {
  const sampleRoles: Record<string, ChannelRole> =
    email === 'creator@vorda.example' ? { 'odd-socks': 'OWNER', 'lantern-row': 'EDITOR' } : {}
  return new Map(channels.flatMap(({ id, slug }) => (sampleRoles[slug] ? [[id, sampleRoles[slug]]] : [])))
})

export const roleIn = (account: Account | null, { id }: Pick<SampleChannel, 'id'>): ChannelRole | null =>
  (account && roles(account).get(id)) ?? null

/** Sets a person's role in a channel. Null removes them from the team. */
export function setRole(account: Account, { id }: Pick<SampleChannel, 'id'>, role: ChannelRole | null): void {
  if (role) roles(account).set(id, role)
  else roles(account).delete(id)
}

export const membersOf = ({ world }: Pick<Reader, 'world'>, channel: Pick<SampleChannel, 'id'>) =>
  world.accounts().flatMap(account => {
    const role = roleIn(account, channel)
    return role ? [{ userId: account.id, name: account.name, role }] : []
  })

export const channelsOf = ({ world }: Pick<Reader, 'world'>, account: Account) =>
  channelsIn(world).filter(channel => roleIn(account, channel))

/** Converts a stored channel to the `Channel` that the service sends to the channel's team. */
export function managedChannel(reader: Reader, channel: StoredChannel): Channel {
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
    translations: channel.translations,
    autoTranslateMetadata: channel.autoTranslateMetadata,
    reviewAutoMetadataTranslations: channel.reviewAutoMetadataTranslations,
    role: roleIn(reader.account, channel),
  }
}
