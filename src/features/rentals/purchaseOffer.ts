import { askAs } from '@/client/ask'
import { toCoinPaymentError } from '@/client/toCoinPaymentError'
import { clearIntent, intentKey } from '@/client/idempotencyKeys'
import { createPurchases } from '@/rules/rentals/createPurchases'

/** Rents or buys an offer. All pages use this one instance, so presses on two pages don't pay twice. */
export const {
  purchase: purchaseOffer,
  unreportedCoins,
  takeUnreportedCoins,
} = createPurchases({
  send: (body, viewerId) =>
    askAs(viewerId)<'purchase'>('/api/beta/purchases', { body, ifLost: 'sendAgain' }).catch(
      (failure: unknown) => {
        throw toCoinPaymentError(failure)
      },
    ),
  intentKey,
  clearIntent,
})
