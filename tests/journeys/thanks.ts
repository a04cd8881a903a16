import { ask } from '@/client/ask'
import { createThanksSender } from '@/features/thanks/parts/createThanksSender'
import { sendThanks } from '@/features/thanks/parts/sendThanks'
import { thanksJournals } from '@/features/thanks/parts/thanksJournals'
import type { ThanksIntent } from '@/rules/thanks/thanksJournal'

/** Returns the state of the Thanks dialog, loaded as after a start of the app. */
export async function openThanksDialog(viewerId: string, episodeId: string) {
  const sending = createThanksSender({
    viewerId,
    episodeId,
    firstRequest: 0,
    journals: thanksJournals,
    send: sendThanks,
  })
  await sending.open()
  return sending
}

/** A Thanks of 100 coins, as the viewer has filled it in. */
export const createThanksIntent = async (viewerId: string, episodeId: string): Promise<ThanksIntent> => ({
  viewerId,
  episodeId,
  policyId: (await ask<'thanksPolicy'>('/api/beta/thanks-policy'))?.id ?? '',
  idempotencyKey: crypto.randomUUID(),
  coins: 100,
  body: 'Thanks!',
  spoiler: false,
  anchor: null,
  editing: false,
  recipient: { channelId: '', channelName: '', workTitle: '', episodeTitle: '' },
})
