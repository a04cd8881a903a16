import { ask } from '@/client/ask'

/** Has the message of a Thanks published after all. It becomes one comment, however often that is asked for. */
export const sendMessageAgain = (receiptId: string, expectedViewer: string | undefined) =>
  ask<'retryThanksMessage'>(`/api/beta/thanks/${encodeURIComponent(receiptId)}/message`, {
    method: 'POST',
    body: {},
    expectedViewer,
    ifLost: 'sendAgain',
  })
