import { randomUUID } from 'node:crypto'
import type { SampleText } from '../content/types'
import { notFound, HttpError } from '../http/httpError'
import { channelsIn, type StoredChannel } from '../records/storedChannels'
import type { Reader } from '../records/reader'
import { channelsOf, managedChannel, membersOf, roleIn, setRole } from '../records/team'
import { uploadedPicturePath, filesOf, storeFormFile } from '../records/uploads'
import { pictureAsset } from '../records/workFiles'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { pathParam, signedIn, type OperationCall, type Handlers } from './handler'

/** The channel that the person works on, or null until they choose one. */
const selectedChannel = perAccount<{ channelId: string | null }>(() => ({ channelId: null }))
/** The version of the creator terms that the person has agreed to. */
const agreedTerms = perAccount<{ creatorTermsVersion: string | null }>(() => ({ creatorTermsVersion: null }))

const studioEntryOf = (reader: Pick<Reader, 'world'>, account: Account) => {
  const channelId = selectedChannel(account).channelId ?? channelsOf(reader, account)[0]?.id ?? null
  return { channelId, needsOnboarding: channelId === null }
}

type ChannelCall = Pick<OperationCall<'channel'>, 'world' | 'account' | 'params'>

/** Returns the channel in the request's path. Throws unless the person is on its team. */
function requireTeamChannel(call: ChannelCall) {
  const channelId = call.params.channelId ?? pathParam(call, 'id')
  const channel = channelsOf(call, signedIn(call)).find(({ id }) => id === channelId)
  if (!channel) throw new HttpError(403, 'FORBIDDEN', 'This channel is somebody else’s.')
  return channel
}

/** Returns the channel in the request's path. Throws unless the person owns it. */
function requireOwnedChannel(call: ChannelCall) {
  const channel = requireTeamChannel(call)
  if (roleIn(call.account, channel) !== 'OWNER') {
    throw new HttpError(403, 'FORBIDDEN', 'Only the owner changes a channel.')
  }
  return channel
}

/** Throws if another channel has this handle. */
function checkHandle({ world }: Pick<Reader, 'world'>, handle: string, ownChannel?: StoredChannel) {
  if (channelsIn(world).some(one => one.slug === handle && one !== ownChannel)) {
    throw new HttpError(409, 'CHANNEL_HANDLE_TAKEN', 'This handle belongs to another channel.')
  }
}

/** Throws if the person is the only owner. A channel without an owner could never be changed again. */
function checkLastOwner(call: ChannelCall, channel: StoredChannel, account: Account) {
  const owners = membersOf(call, channel).filter(({ role }) => role === 'OWNER')
  if (owners.length === 1 && owners[0]?.userId === account.id) {
    throw new HttpError(409, 'LAST_CHANNEL_OWNER', 'A channel keeps one owner.')
  }
}

/**
 * Returns the texts to store when a channel's team saves `text`. If `text` is already stored in English or
 * Korean, both texts stay. Otherwise it replaces both.
 */
const updatedText = (storedText: SampleText, text: string): SampleText =>
  text === storedText.en || text === storedText.ko ? storedText : { en: text, ko: text }

export const teamHandlers: Handlers = {
  managedChannels: call => channelsOf(call, signedIn(call)).map(channel => managedChannel(call, channel)),
  studioEntry: call => studioEntryOf(call, signedIn(call)),
  selectChannel: call => {
    const account = signedIn(call)
    const { channelId } = call.body
    if (!channelsOf(call, account).some(({ id }) => id === channelId)) throw notFound('CHANNEL_NOT_FOUND')
    selectedChannel(account).channelId = channelId
    return studioEntryOf(call, account)
  },
  creatorTerms: call => agreedTerms(signedIn(call)),
  agreeCreatorTerms: call => Object.assign(agreedTerms(signedIn(call)), call.body),
  createChannel: call => {
    const account = signedIn(call)
    const { handle, name, bio = '', links = [], creatorTermsVersion, ...settings } = call.body
    if (!creatorTermsVersion && !agreedTerms(account).creatorTermsVersion) {
      throw new HttpError(400, 'INPUT_INVALID', 'The creator terms come first.')
    }
    checkHandle(call, handle)
    if (creatorTermsVersion) Object.assign(agreedTerms(account), { creatorTermsVersion })
    const channel: StoredChannel = {
      ...settings,
      id: randomUUID(),
      slug: handle,
      name: { en: name, ko: name },
      bio: { en: bio, ko: bio },
      links,
      followers: 0,
      image: null,
      banner: null,
      profileAssetId: null,
      bannerAssetId: null,
      samplePictures: {},
    }
    channelsIn(call.world).push(channel)
    setRole(account, channel, 'OWNER')
    return managedChannel(call, channel)
  },
  channelMembers: call => membersOf(call, requireTeamChannel(call)),
  channelRoles: call => {
    const channel = requireOwnedChannel(call)
    const account = call.world.account(call.body.userId)
    if (!account || !roleIn(account, channel)) throw notFound()
    if (call.body.role !== 'OWNER') checkLastOwner(call, channel, account)
    setRole(account, channel, call.body.role)
    return { ok: true }
  },
  addChannelMember: call => {
    const channel = requireOwnedChannel(call)
    const { email, role } = call.body
    const account = call.world.accounts().find(one => one.email === email.toLowerCase())
    if (!account?.emailVerified) {
      throw new HttpError(409, 'CHANNEL_MEMBER_UNAVAILABLE', 'Nobody with this address has an account yet.')
    }
    if (role !== 'OWNER') checkLastOwner(call, channel, account)
    setRole(account, channel, role)
    return { ok: true }
  },
  channel: call => managedChannel(call, requireTeamChannel(call)),
  updateChannel: call => {
    const channel = requireOwnedChannel(call)
    const { handle, name, bio = '', links = [], ...settings } = call.body
    checkHandle(call, handle, channel)
    Object.assign(channel, settings, {
      slug: handle,
      links,
      name: updatedText(channel.name, name),
      bio: updatedText(channel.bio, bio),
    })
    return managedChannel(call, channel)
  },
  channelAssets: call => {
    const { id, samplePictures } = requireTeamChannel(call)
    const sampleAssets = Object.entries(samplePictures).map(([picture, file]) => pictureAsset(picture, file))
    return [...sampleAssets, ...filesOf(call.world, id)]
  },
  uploadChannelAsset: call => storeFormFile(call.world, requireTeamChannel(call).id, call.body),
  channelArtwork: call => {
    const channel = requireOwnedChannel(call)
    const { profileAssetId, bannerAssetId } = call.body
    const picturePath = (id: string | null) =>
      channel.samplePictures[id ?? ''] ?? uploadedPicturePath(call.world, channel.id, id)
    if (profileAssetId !== channel.profileAssetId) channel.image = picturePath(profileAssetId)
    if (bannerAssetId !== channel.bannerAssetId) channel.banner = picturePath(bannerAssetId)
    return managedChannel(call, Object.assign(channel, { profileAssetId, bannerAssetId }))
  },
}
