import { ask } from '@/client/ask'
import { sure } from '@/client/sure'
import type { Channel } from '@/contract/channels'
import type { UiLocale } from '@/copy/locales'
import { notifyMyChannelChanged } from '../MyChannelProvider'

export interface ProfileChange {
  /** Null where the name stays. */
  name: string | null
  /** Null where the picture stays; without an id it is taken away. */
  picture: { id: string | null } | null
}

interface Saver {
  viewerId: string
  locale: UiLocale
}

async function savePerson({ name, picture }: ProfileChange, { viewerId, locale }: Saver) {
  if (picture) {
    await ask<'setProfileImage'>('/api/beta/profile/image', {
      body: { profileAssetId: picture.id },
      expectedViewer: viewerId,
    })
  }
  if (name !== null) {
    await ask<'updateViewer'>('/api/me', {
      method: 'PATCH',
      body: { name, locale },
      expectedViewer: viewerId,
    })
  }
}

/** The service takes the whole record of a channel, so what stays is read first and sent back. */
async function saveChannel(id: string, { name, picture }: ProfileChange, { viewerId }: Saver) {
  const path = `/api/beta/channels/${encodeURIComponent(id)}` as const
  const { handle, bio, links, bannerAssetId } = await ask<'channel'>(path, { expectedViewer: viewerId })
  if (picture) {
    await ask<'channelArtwork'>(`${path}/artwork`, {
      body: { profileAssetId: picture.id, bannerAssetId },
      expectedViewer: viewerId,
    })
  }
  if (name !== null) {
    await ask<'updateChannel'>(path, {
      method: 'PATCH',
      body: { handle, name, bio, links },
      expectedViewer: viewerId,
    })
  }
  notifyMyChannelChanged()
}

/** Saying the same again changes nothing, and its answer tells what a lost one would have. */
export function saveProfile(channel: Channel | null, change: ProfileChange, saver: Saver) {
  const save = () => (channel ? saveChannel(channel.id, change, saver) : savePerson(change, saver))
  return sure(save, save)
}
