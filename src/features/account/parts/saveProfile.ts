import type { Ask } from '@/client/createAsk'
import type { Channel } from '@/contract/channels'
import type { Viewer } from '@/contract/viewer'
import type { UiLocale } from '@/copy/locales'
import { cacheMyChannel, notifyMyChannelChanged } from '../MyChannelProvider'

export interface ProfileChange {
  /** Null keeps the current name. */
  name: string | null
  /** The new picture, or null to keep the current one. An `id` of null removes the profile's picture. */
  picture: { id: string | null; url: string | null } | null
}

interface ProfileSaveOptions {
  ask: Ask
  viewer: Viewer
  locale: UiLocale
  /** Stores the saved viewer in the session. */
  storeViewer: (savedViewer: Viewer) => void
}

async function savePerson(
  { name, picture }: ProfileChange,
  { ask, viewer, locale, storeViewer }: ProfileSaveOptions,
) {
  if (picture) {
    const body = { profileAssetId: picture.id }
    const call = { body, ifLost: 'sendAgain' } as const
    const { imageUrl } = await ask<'setProfileImage'>('/api/beta/profile/image', call)
    storeViewer({ ...viewer, profileImageUrl: imageUrl })
  }
  if (name === null) return
  const call = { method: 'PATCH', body: { name, locale }, ifLost: 'sendAgain' } as const
  storeViewer(await ask<'updateViewer'>('/api/me', call))
}

/** The service replaces the whole channel, so the unchanged fields are loaded first and sent too. */
async function saveChannel(id: string, { name, picture }: ProfileChange, { ask }: ProfileSaveOptions) {
  const path = `/api/beta/channels/${encodeURIComponent(id)}` as const
  const { handle, bio, links, bannerAssetId } = await ask<'channel'>(path)
  if (picture) {
    const body = { profileAssetId: picture.id, bannerAssetId }
    const call = { body, ifLost: 'sendAgain' } as const
    cacheMyChannel(await ask<'channelArtwork'>(`${path}/artwork`, call))
  }
  if (name !== null) {
    const body = { handle, name, bio, links }
    const call = { method: 'PATCH', body, ifLost: 'sendAgain' } as const
    cacheMyChannel(await ask<'updateChannel'>(path, call))
  }
}

export const saveProfile = (channel: Channel | null, change: ProfileChange, options: ProfileSaveOptions) =>
  // A failed save may still have saved the name or the picture, so the channels always reload.
  channel
    ? saveChannel(channel.id, change, options).finally(notifyMyChannelChanged)
    : savePerson(change, options)
