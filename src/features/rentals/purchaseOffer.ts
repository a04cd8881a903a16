import { ask } from '@/client/ask'
import { clearIntent, intentKey } from '@/client/intents'
import { isUnanswered } from '@/client/http/ClientError'
import { createPurchases, purchaseFailure } from '@/rules/rentals/createPurchases'

/** Rents or buys what an offer names; every page uses this one. */
export const purchaseOffer = createPurchases({
  send: (body, expectedViewer) =>
    ask<'purchase'>('/api/beta/purchases', { method: 'POST', body, expectedViewer }).catch(
      (failure: unknown) => {
        throw isUnanswered(failure) ? purchaseFailure('AUTO_RENT_UNCONFIRMED') : failure
      },
    ),
  intentKey,
  clearIntent,
})
