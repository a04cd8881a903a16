import { askAs } from '@/client/ask'
import { coinFailure } from '@/client/coinFailure'
import { clearIntent, intentKey } from '@/client/intents'
import { createPurchases } from '@/rules/rentals/createPurchases'

/** Rents or buys an offer. All pages share this instance, so two presses on different pages pay once. */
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
