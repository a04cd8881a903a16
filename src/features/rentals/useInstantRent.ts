import { ask } from '@/client/ask'
import { readPath, useRentalSettings, useWallet } from '@/client/reads'
import { errorCodeOf } from '@/copy/errorKind'
import {
  autoRentReasonForCode,
  instantRentFallback,
  type AutoRentReason,
} from '@/rules/rentals/autoRentReason'
import { ALREADY_OWNED, isOwnedAlready, unansweredCharge } from '@/rules/rentals/purchaseOutcome'
import { episodeOffer, listedOffer } from '@/rules/rentals/rentalOffers'
import { purchaseOffer } from './purchaseOffer'

export type InstantRent =
  | { decision: 'RENT'; coins: number }
  /** The viewer has to decide, and may be told why; what was charged is unknown where no answer came. */
  | { decision: 'SHEET'; reason: AutoRentReason | null; unanswered: number | null }

const toSheet = (reason: AutoRentReason | null, unanswered: number | null = null): InstantRent => ({
  decision: 'SHEET',
  reason,
  unanswered,
})
/** The sheet tells of an episode that is the viewer's already; there is nothing else to explain. */
const reasonOf = (failure: unknown) =>
  isOwnedAlready(failure) ? null : autoRentReasonForCode(errorCodeOf(failure))

/** Rents an episode without asking. Only what the service says now decides, nothing that was read before. */
async function rentNow(workId: string, episodeId: string, expectedViewer: string): Promise<InstantRent> {
  const fresh = { expectedViewer }
  try {
    const [offers, wallet, settings] = await Promise.all([
      ask<'coinOffers'>(readPath.coinOffers(workId), fresh),
      ask<'wallet'>(readPath.wallet, fresh),
      ask<'rentalSettings'>(readPath.rentalSettings, fresh),
    ])
    const offer = episodeOffer(offers, episodeId)
    if (!offer && listedOffer(offers, episodeId)?.unavailableReason === ALREADY_OWNED) return toSheet(null)
    const { balance, frozen } = wallet
    const { available, coins } = offer ?? {}
    const reason = instantRentFallback({
      skip: settings.skipRentalConfirm,
      frozen,
      available,
      coins,
      balance,
    })
    if (reason || !offer) return toSheet(reason ?? 'missing')
    return await purchaseOffer(expectedViewer, offer).then(
      () => ({ decision: 'RENT', coins: offer.coins }),
      (failure: unknown) => toSheet(reasonOf(failure), unansweredCharge(failure, offer)),
    )
  } catch (failure) {
    return toSheet(reasonOf(failure))
  }
}

/** Renting without a question, for viewers who chose that. Without a viewer nothing is read. */
export function useInstantRent(viewerId: string | null) {
  const wallet = useWallet(viewerId !== null, viewerId)
  const settings = useRentalSettings(viewerId !== null, viewerId)
  return {
    skip: settings.data?.skipRentalConfirm === true,
    ready: wallet.data !== null && settings.data !== null,
    reload: () => void Promise.all([wallet.reload(), settings.reload()]),
    /** Never fails. */
    rent: async (workId: string, episodeId: string): Promise<InstantRent> =>
      viewerId ? rentNow(workId, episodeId, viewerId) : toSheet(null),
  }
}
