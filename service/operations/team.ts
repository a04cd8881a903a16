import { randomUUID } from 'node:crypto'
import type { PromoLink } from '@/contract/attribution'
import { series } from '../content/catalog'
import { notFound, Refusal } from '../http/refusal'
import { channelsOf, managedChannel } from '../records/team'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { param, signedIn, type Call, type Handlers } from './handler'

/** The channel that the person works as, or null before they chose one. */
const selected = perAccount<{ channelId: string | null }>(() => ({ channelId: null }))
const promoLinks = perAccount<PromoLink[]>(() => [])

const SOURCES = ['instagram', 'youtube', 'tiktok', 'newsletter']

const entryOf = (account: Account) => {
  const channelId = selected(account).channelId ?? channelsOf(account)[0]?.id ?? null
  return { channelId, needsOnboarding: channelId === null }
}

/** The path's channel, for those who work on it. */
function ownChannel(call: Call<'promoLinks'> | Call<'createPromoLink'>) {
  const channel = channelsOf(signedIn(call)).find(({ id }) => id === param(call, 'channelId'))
  if (!channel) throw new Refusal(403, 'FORBIDDEN', 'This channel is somebody else’s.')
  return channel
}

export const teamHandlers: Handlers = {
  managedChannels: call => channelsOf(signedIn(call)).map(channel => managedChannel(call, channel)),
  studioEntry: call => entryOf(signedIn(call)),
  selectChannel: call => {
    const account = signedIn(call)
    const { channelId } = call.body
    if (!channelsOf(account).some(({ id }) => id === channelId)) throw notFound('CHANNEL_NOT_FOUND')
    selected(account).channelId = channelId
    return entryOf(account)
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
    const work = series.find(({ id }) => id === workId)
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
