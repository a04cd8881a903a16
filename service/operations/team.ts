import { randomUUID } from 'node:crypto'
import type { PromoLink } from '@/contract/attribution'
import type { SampleText } from '../content/types'
import { notFound, Refusal } from '../http/refusal'
import { channelsIn } from '../records/channelShelf'
import type { Reader } from '../records/reader'
import { shelvesOf } from '../records/shelves'
import { channelsOf, managedChannel, roleIn } from '../records/team'
import { chosenPicture, filesOf, keepFile } from '../records/uploads'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { param, signedIn, type Call, type Handlers } from './handler'

/** The channel that the person works as, or null before they chose one. */
const selected = perAccount<{ channelId: string | null }>(() => ({ channelId: null }))
const promoLinks = perAccount<PromoLink[]>(() => [])

const SOURCES = ['instagram', 'youtube', 'tiktok', 'newsletter']

const entryOf = (reader: Pick<Reader, 'world'>, account: Account) => {
  const channelId = selected(account).channelId ?? channelsOf(reader, account)[0]?.id ?? null
  return { channelId, needsOnboarding: channelId === null }
}

type ChannelCall = Pick<Call<'channel'>, 'world' | 'account' | 'params'>

/** The path's channel, for those who work on it. */
function ownChannel(call: ChannelCall) {
  const asked = call.params.channelId ?? param(call, 'id')
  const channel = channelsOf(call, signedIn(call)).find(({ id }) => id === asked)
  if (!channel) throw new Refusal(403, 'FORBIDDEN', 'This channel is somebody else’s.')
  return channel
}

/** The path's channel, for its owner. */
function ledChannel(call: ChannelCall) {
  const channel = ownChannel(call)
  if (roleIn(call.account, channel) !== 'OWNER') {
    throw new Refusal(403, 'FORBIDDEN', 'Only the owner changes a channel.')
  }
  return channel
}

/** What comes back unchanged keeps its other languages. */
const rewritten = (held: SampleText, text: string): SampleText =>
  text === held.en || text === held.ko ? held : { en: text, ko: text }

export const teamHandlers: Handlers = {
  managedChannels: call => channelsOf(call, signedIn(call)).map(channel => managedChannel(call, channel)),
  studioEntry: call => entryOf(call, signedIn(call)),
  selectChannel: call => {
    const account = signedIn(call)
    const { channelId } = call.body
    if (!channelsOf(call, account).some(({ id }) => id === channelId)) throw notFound('CHANNEL_NOT_FOUND')
    selected(account).channelId = channelId
    return entryOf(call, account)
  },
  channel: call => managedChannel(call, ownChannel(call)),
  updateChannel: call => {
    const channel = ledChannel(call)
    const { handle, name, bio = '', links = [] } = call.body
    if (channelsIn(call.world).some(one => one.slug === handle && one !== channel)) {
      throw new Refusal(409, 'CHANNEL_HANDLE_TAKEN', 'This handle belongs to another channel.')
    }
    Object.assign(channel, {
      slug: handle,
      links,
      name: rewritten(channel.name, name),
      bio: rewritten(channel.bio, bio),
    })
    return managedChannel(call, channel)
  },
  channelAssets: call => filesOf(call.world, ownChannel(call).id),
  uploadChannelAsset: call => keepFile(call.world, ownChannel(call).id, call.body),
  channelArtwork: call => {
    const channel = ledChannel(call)
    const { profileAssetId, bannerAssetId } = call.body
    const choose = (id: string | null) => chosenPicture(call.world, channel.id, id)
    if (profileAssetId !== channel.profileAssetId) channel.image = choose(profileAssetId)
    if (bannerAssetId !== channel.bannerAssetId) channel.banner = choose(bannerAssetId)
    return managedChannel(call, Object.assign(channel, { profileAssetId, bannerAssetId }))
  },

  promoLinks: call => {
    ownChannel(call)
    const { workId } = call.query
    const items = promoLinks(signedIn(call)).filter(link => !workId || link.workId === workId)
    return { items, sources: SOURCES }
  },
  createPromoLink: call => {
    const channel = ownChannel(call)
    const { workId = null, episodeNumber, videoId, source, locale } = call.body
    const work = shelvesOf(call.world).series.find(({ id }) => id === workId)
    const shortCode = randomUUID().slice(0, 8)
    const link: PromoLink = {
      id: randomUUID(),
      shortCode,
      workId,
      episodeNumber,
      videoId,
      source,
      locale,
      workCode: '',
      creatorCode: '',
      params: { utm_source: source },
      url: `http://localhost/${work ? `work/${work.slug}` : `creator/${channel.slug}`}`,
      shortUrl: `http://localhost/s/${shortCode}`,
      createdAt: new Date(call.world.clock()).toISOString(),
      visits30d: 0,
      signups30d: 0,
    }
    promoLinks(signedIn(call)).unshift(link)
    return link
  },
}
