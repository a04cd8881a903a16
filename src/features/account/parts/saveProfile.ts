import { ask } from '@/client/ask'
import { asWished, sure } from '@/client/sure'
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

async function savePerson({ name, picture }: ProfileChange, { viewerId: expectedViewer, locale }: Saver) {
  if (picture) {
    const body = { profileAssetId: picture.id }
    await ask<'setProfileImage'>('/api/beta/profile/image', { body, expectedViewer })
  }
  if (name === null) return
  await sure(
    () => ask<'updateViewer'>('/api/me', { method: 'PATCH', body: { name, locale }, expectedViewer }),
    async () => {
      const viewer = await ask<'viewer'>('/api/me', { expectedViewer })
      return viewer?.name === name ? viewer : null
    },
  )
}

/** The service takes the whole record of a channel, so what stays is read first and sent back. */
async function saveChannel(id: string, { name, picture }: ProfileChange, { viewerId }: Saver) {
  const path = `/api/beta/channels/${encodeURIComponent(id)}` as const
  const expectedViewer = viewerId
  const read = () => ask<'channel'>(path, { expectedViewer })
  const { handle, bio, links, bannerAssetId } = await read()
  if (picture) {
    const body = { profileAssetId: picture.id, bannerAssetId }
    await sure(
      () => ask<'channelArtwork'>(`${path}/artwork`, { body, expectedViewer }),
      () => asWished(read(), body),
    )
  }
  if (name !== null) {
    const body = { handle, name, bio, links }
    await sure(
      () => ask<'updateChannel'>(path, { method: 'PATCH', body, expectedViewer }),
      () => asWished(read(), { name }),
    )
  }
  notifyMyChannelChanged()
}

export const saveProfile = (channel: Channel | null, change: ProfileChange, saver: Saver) =>
  channel ? saveChannel(channel.id, change, saver) : savePerson(change, saver)
