import { ask } from '@/client/ask'
import type { Channel } from '@/contract/channels'
import type { UiLocale } from '@/copy/locales'
import { notifyMyChannelChanged } from '../MyChannelProvider'

export interface ProfileChange {
  /** Null where the name stays. */
  name: string | null
  /** Null where the picture stays; without an id it is taken away. */
  picture: { id: string | null; url: string | null } | null
}

interface Saver {
  viewerId: string
  locale: UiLocale
}

async function savePerson({ name, picture }: ProfileChange, { viewerId: expectedViewer, locale }: Saver) {
  if (picture) {
    const body = { profileAssetId: picture.id }
    await ask<'setProfileImage'>('/api/beta/profile/image', { body, expectedViewer, ifLost: 'sendAgain' })
  }
  if (name === null) return
  await ask<'updateViewer'>('/api/me', {
    method: 'PATCH',
    body: { name, locale },
    expectedViewer,
    ifLost: 'sendAgain',
  })
}

/** The service takes the whole record of a channel, so what stays is read first and sent back. */
async function saveChannel(id: string, { name, picture }: ProfileChange, { viewerId }: Saver) {
  const path = `/api/beta/channels/${encodeURIComponent(id)}` as const
  const expectedViewer = viewerId
  const { handle, bio, links, bannerAssetId } = await ask<'channel'>(path, { expectedViewer })
  if (picture) {
    const body = { profileAssetId: picture.id, bannerAssetId }
    await ask<'channelArtwork'>(`${path}/artwork`, { body, expectedViewer, ifLost: 'sendAgain' })
  }
  if (name !== null) {
    const body = { handle, name, bio, links }
    await ask<'updateChannel'>(path, { method: 'PATCH', body, expectedViewer, ifLost: 'sendAgain' })
  }
}

export const saveProfile = (channel: Channel | null, change: ProfileChange, saver: Saver) =>
  /** Also what was refused or got no answer may be saved in part. */
  channel ? saveChannel(channel.id, change, saver).finally(notifyMyChannelChanged) : savePerson(change, saver)
