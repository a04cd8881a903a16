import { ask } from '@/client/ask'
import type { ThanksInput } from '@/contract/thanks'

/** Pays for a Thanks, once for each key. */
export const sendThanks = (body: ThanksInput, expectedViewer: string) =>
  ask<'createThanks'>('/api/beta/thanks', { method: 'POST', body, expectedViewer, ifLost: 'sendAgain' })
