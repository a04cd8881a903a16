import { ask } from '@/client/ask'
import { notifyMyChannelChanged } from '@/features/account/MyChannelProvider'

/** Makes a channel the one that the viewer works as, everywhere. */
export async function selectChannel(channelId: string, viewerId: string | null): Promise<void> {
  await ask<'selectChannel'>('/api/beta/studio/selection', {
    body: { channelId },
    expectedViewer: viewerId,
  })
  notifyMyChannelChanged()
}
