import { ask } from '@/client/ask'
import { coinFailure } from '@/client/coinFailure'
import { clearIntent, intentKey } from '@/client/intents'
import { createPurchases } from '@/rules/rentals/createPurchases'

/** Rents or buys what an offer names; every page uses this one. */
export const { purchase: purchaseOffer, unheardCoins } = createPurchases({
  send: (body, expectedViewer) =>
    ask<'purchase'>('/api/beta/purchases', {
      method: 'POST',
      body,
      expectedViewer,
      ifLost: 'sendAgain',
    }).catch((failure: unknown) => {
      throw coinFailure(failure)
    }),
  intentKey,
  clearIntent,
})
