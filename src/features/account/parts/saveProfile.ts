import { ask } from '@/client/ask'
import { asWished, failBeforeOthers, type IfLost } from '@/client/sure'
import type { Channel } from '@/contract/channels'
import type { Viewer } from '@/contract/viewer'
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
  const held = (wish: Partial<Viewer>) => asWished(ask<'viewer'>('/api/me', { expectedViewer }), wish)
  if (picture) {
    const body = { profileAssetId: picture.id }
    const put = (ifLost: IfLost<unknown>) =>
      ask<'setProfileImage', unknown>('/api/beta/profile/image', { body, expectedViewer, ifLost })
    /** Once it is the viewer's, the picture may lie at another address: then it is sent once more. */
    const sent = put(async () => (await held({ profileImageUrl: picture.url })) ?? put('nobodyWaits'))
    await (name === null ? sent : sent.catch(failBeforeOthers))
  }
  if (name === null) return
  await ask<'updateViewer'>('/api/me', {
    method: 'PATCH',
    body: { name, locale },
    expectedViewer,
    ifLost: () => held({ name }),
  })
}

/** The service takes the whole record of a channel, so what stays is read first and sent back. */
async function saveChannel(id: string, { name, picture }: ProfileChange, { viewerId }: Saver) {
  const path = `/api/beta/channels/${encodeURIComponent(id)}` as const
  const expectedViewer = viewerId
  const read = () => ask<'channel'>(path, { expectedViewer })
  const { handle, bio, links, bannerAssetId } = await read()
  if (picture) {
    const body = { profileAssetId: picture.id, bannerAssetId }
    const ifLost = () => asWished(read(), body)
    const sent = ask<'channelArtwork'>(`${path}/artwork`, { body, expectedViewer, ifLost })
    await (name === null ? sent : sent.catch(failBeforeOthers))
  }
  if (name !== null) {
    const body = { handle, name, bio, links }
    const ifLost = () => asWished(read(), { name })
    await ask<'updateChannel'>(path, { method: 'PATCH', body, expectedViewer, ifLost })
  }
}

export const saveProfile = (channel: Channel | null, change: ProfileChange, saver: Saver) =>
  /** Also what was refused or got no answer may be saved in part. */
  channel ? saveChannel(channel.id, change, saver).finally(notifyMyChannelChanged) : savePerson(change, saver)
