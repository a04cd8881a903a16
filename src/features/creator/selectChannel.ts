import { ask } from '@/client/ask'
import { isUnanswered } from '@/client/http/ClientError'
import { doubtMyChannel, notifyMyChannelChanged } from '@/features/account/MyChannelProvider'

/** Makes a channel the one that the viewer works as, everywhere. */
export async function selectChannel(channelId: string, expectedViewer: string | null): Promise<void> {
  try {
    await ask<'selectChannel'>('/api/beta/studio/selection', {
      body: { channelId },
      expectedViewer,
      ifLost: 'sendAgain',
    })
  } catch (failure) {
    if (isUnanswered(failure)) doubtMyChannel(channelId, expectedViewer)
    throw failure
  } finally {
    /** Also after a failure: nobody may go on as one channel here and as another at the service. */
    notifyMyChannelChanged()
  }
}
