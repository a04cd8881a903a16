import { askAs } from '@/client/ask'
import type { ThanksInput } from '@/contract/thanks'

/** Pays for a Thanks, once for each key. */
export const sendThanks = (body: ThanksInput, viewerId: string) =>
  askAs(viewerId)<'createThanks'>('/api/beta/thanks', { body, ifLost: 'sendAgain' })
