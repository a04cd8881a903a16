import type { Ask } from '@/client/createAsk'
import { putRead } from '@/client/load/putRead'
import { notifyMyChannelChanged } from '@/features/account/MyChannelProvider'

/** Makes a channel the one that the viewer works as, everywhere. */
export async function selectChannel(ask: Ask, channelId: string): Promise<void> {
  try {
    const entry = await ask<'selectChannel'>('/api/beta/studio/selection', {
      body: { channelId },
      ifLost: 'sendAgain',
    })
    putRead<'studioEntry'>('/api/beta/studio/entry', entry)
  } finally {
    /** Also after a failure: nobody may go on as one channel here and as another at the service. */
    notifyMyChannelChanged()
  }
}
