import { ask } from '@/client/ask'
import { asWished } from '@/client/sure'
import { notifyMyChannelChanged } from '@/features/account/MyChannelProvider'

/** Makes a channel the one that the viewer works as, everywhere. */
export async function selectChannel(channelId: string, expectedViewer: string | null): Promise<void> {
  const body = { channelId }
  try {
    await ask<'selectChannel'>('/api/beta/studio/selection', {
      body,
      expectedViewer,
      ifLost: () => asWished(ask<'studioEntry'>('/api/beta/studio/entry', { expectedViewer }), body),
    })
  } finally {
    /** Also after a failure: nobody may go on as one channel here and as another at the service. */
    notifyMyChannelChanged()
  }
}
