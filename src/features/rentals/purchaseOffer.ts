import { askAs } from '@/client/ask'
import { coinFailure } from '@/client/coinFailure'
import { clearIntent, intentKey } from '@/client/intents'
import { createPurchases } from '@/rules/rentals/createPurchases'

/** Rents or buys what an offer names; every page uses this one. */
export const {
  purchase: purchaseOffer,
  unheardCoins,
  takeUnheardCoins,
} = createPurchases({
  send: (body, viewerId) =>
    askAs(viewerId)<'purchase'>('/api/beta/purchases', { body, ifLost: 'sendAgain' }).catch(
      (failure: unknown) => {
        throw coinFailure(failure)
      },
    ),
  intentKey,
  clearIntent,
})
