import type { CoinTopUp } from '@/contract/commerce'
import { sampleId } from '../content/sampleId'
import { HttpError } from '../http/httpError'
import { walletOf } from '../records/wallet'
import {
  createTopUp,
  packs,
  settleTopUp,
  startStarterOffer,
  starterOfferOf,
  findTopUp,
  topUpsOf,
} from '../records/topUps'
import type { Account } from '../world/createWorld'
import { runOnce } from '../world/runOnce'
import { perWorld } from '../world/perWorld'
import { pathParam, signedIn, type Handlers } from './handler'
import { paymentMethodOf } from './payments'

/** Top-ups by store receipt. A receipt that is sent again adds no coins. */
const topUpsByReceipt = perWorld(() => new Map<string, CoinTopUp>())

/** Returns the account id that the store saves with a purchase, so that only the buyer gets the coins. */
const storeAccountOf = ({ id }: Account) => sampleId('store account', id)

function requirePack(id: string) {
  const pack = packs.find(one => one.id === id)
  if (!pack) throw new HttpError(409, 'COIN_PACK_UNAVAILABLE', 'This pack is not sold any more.')
  return pack
}

export const walletHandlers: Handlers = {
  wallet: call => walletOf(signedIn(call), call.world.clock()),
  coinPacks: () => packs,
  storeAccount: call => ({
    appAccountToken: storeAccountOf(signedIn(call)),
    providers: ['GOOGLE'],
  }),
  billingDiagnostics: ({ body }) => ({ received: true, receivedCount: body.events.length }),

  starterOffer: call => starterOfferOf(signedIn(call), call.world.clock()),
  startStarterOffer: call => {
    startStarterOffer(signedIn(call), call.world.clock())
    return starterOfferOf(signedIn(call), call.world.clock())
  },

  /** Accepts receipts of the simulated store, which contain the product and the buyer. */
  redeemStorePurchase: call => {
    const account = signedIn(call)
    const now = call.world.clock()
    const { receipt, idempotencyKey } = call.body
    const [, productId, buyer] = /^pretend:([\w.]+):([\w-]+):[\w-]+$/.exec(receipt) ?? []
    if (!productId) throw new HttpError(400, 'STORE_RECEIPT_INVALID', 'The store does not know this receipt.')
    if (buyer !== storeAccountOf(account)) {
      throw new HttpError(409, 'STORE_ACCOUNT_MISMATCH', 'Another account has paid for this purchase.')
    }
    return runOnce(account, { idempotencyKey, receipt }, () => {
      const existingTopUp = topUpsByReceipt(call.world).get(receipt)
      if (existingTopUp) return existingTopUp
      const pack = packs.find(({ storeProductId }) => storeProductId === productId)
      if (!pack) throw new HttpError(400, 'STORE_PRODUCT_UNKNOWN', 'There is no such pack.')
      const topUp = settleTopUp(account, createTopUp(account, pack, now, { isTest: false }), 'PAID', now)
      topUpsByReceipt(call.world).set(receipt, topUp)
      return topUp
    })
  },

  createTopUp: call => {
    if (paymentMethodOf(call) === 'STORE')
      throw new HttpError(409, 'TOPUP_STORE_ONLY', 'Coins come from the store.')
    const account = signedIn(call)
    return runOnce(account, call.body, () =>
      createTopUp(account, requirePack(call.body.packId), call.world.clock(), { isTest: true }),
    )
  },
  topUps: call => topUpsOf(signedIn(call)),
  topUp: call => findTopUp(signedIn(call), pathParam(call, 'id')),
  simulateTopUp: call => {
    const account = signedIn(call)
    return settleTopUp(
      account,
      findTopUp(account, pathParam(call, 'id')),
      call.body.outcome,
      call.world.clock(),
    )
  },
  confirmTopUpTest: call => {
    const account = signedIn(call)
    return settleTopUp(account, findTopUp(account, pathParam(call, 'id')), 'PAID', call.world.clock())
  },
  cancelTopUpTest: call => {
    const account = signedIn(call)
    return settleTopUp(account, findTopUp(account, pathParam(call, 'id')), 'CANCELED', call.world.clock())
  },
  refundTopUpTest: call => {
    const account = signedIn(call)
    return settleTopUp(account, findTopUp(account, pathParam(call, 'id')), 'REFUNDED', call.world.clock())
  },
}
