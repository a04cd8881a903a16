import { askAs } from '@/client/ask'
import type { ThanksInput } from '@/contract/thanks'

/** Sends a Thanks and pays for it, only once for each idempotency key. */
export const sendThanks = (body: ThanksInput, viewerId: string) =>
  askAs(viewerId)<'createThanks'>('/api/beta/thanks', { body, ifLost: 'sendAgain' })
