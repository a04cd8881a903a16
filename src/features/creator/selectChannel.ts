import type { Ask } from '@/client/createAsk'
import { replaceCachedData } from '@/client/load/replaceCachedData'
import { notifyMyChannelChanged } from '@/features/account/MyChannelProvider'

/** Switches the viewer to one of their channels, in the app and at the service. */
export async function selectChannel(ask: Ask, channelId: string): Promise<void> {
  try {
    const entry = await ask<'selectChannel'>('/api/beta/studio/selection', {
      body: { channelId },
      ifLost: 'sendAgain',
    })
    replaceCachedData<'studioEntry'>('/api/beta/studio/entry', entry)
  } finally {
    // Runs even after a failure, because the service may have selected the channel anyway.
    notifyMyChannelChanged()
  }
}
