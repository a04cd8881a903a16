import { notFound, HttpError } from '../http/httpError'
import { ageLocked } from '../records/access'
import { findEpisode } from '../records/episodes'
import { spendCoins } from '../records/wallet'
import { isRented, availableOffersOf, purchasesOf, rent } from '../records/rentals'
import { publicCatalog } from '../records/publicCatalog'
import { runOnce } from '../world/runOnce'
import { perAccount } from '../world/perAccount'
import { pathParam, signedIn, type Handlers } from './handler'
import { isTest } from './payments'

const settings = perAccount(() => ({ skipRentalConfirm: false }))

export const rentalHandlers: Handlers = {
  coinOffers: call => {
    const work = publicCatalog(call.world).series.find(({ id }) => id === pathParam(call, 'id'))
    if (!work) throw notFound('WORK_NOT_FOUND')
    return availableOffersOf(call, work)
  },

  purchase: call => {
    const account = signedIn(call)
    const now = call.world.clock()
    const { offerId, expectedVersion, expectedCoins } = call.body
    const purchase = runOnce(account, call.body, () => {
      const work = publicCatalog(call.world).series.find(one =>
        availableOffersOf(call, one).some(({ id }) => id === offerId),
      )
      const offer = work && availableOffersOf(call, work).find(({ id }) => id === offerId)
      if (!offer) throw notFound('OFFER_NOT_FOUND')
      if (offer.version !== expectedVersion || offer.coins !== expectedCoins) {
        throw new HttpError(409, 'OFFER_CHANGED', 'The price has changed.')
      }
      if (offer.episodeIds.some(id => ageLocked(call, findEpisode(call.world, id).episode))) {
        throw new HttpError(403, 'ADULT_VERIFICATION_REQUIRED', 'This episode is for verified adults.')
      }
      if (offer.episodeIds.every(id => isRented(account, id, now))) {
        throw new HttpError(409, 'ALREADY_OWNED', 'This episode is already yours to watch.')
      }
      spendCoins(account, 'PURCHASE', offer.coins, now)
      return Object.assign(rent(call, account, work, offer), { isTest: isTest(call) })
    })
    return purchasesOf(account, now).find(({ id }) => id === purchase.id) ?? purchase
  },
  purchases: call => purchasesOf(signedIn(call), call.world.clock()),
  purchaseOrder: call => {
    const purchase = purchasesOf(signedIn(call), call.world.clock()).find(
      ({ id }) => id === pathParam(call, 'id'),
    )
    if (!purchase) throw notFound('PURCHASE_NOT_FOUND')
    return purchase
  },

  rentalSettings: call => settings(signedIn(call)),
  updateRentalSettings: call => {
    const { skipRentalConfirm, consentVersion } = call.body
    if (skipRentalConfirm && !consentVersion) {
      throw new HttpError(400, 'RENTAL_CONSENT_REQUIRED', 'Renting without asking needs consent.')
    }
    return Object.assign(settings(signedIn(call)), { skipRentalConfirm })
  },
}
