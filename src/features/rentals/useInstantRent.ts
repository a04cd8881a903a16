import { askAs } from '@/client/ask'
import { isUnanswered } from '@/client/http/ClientError'
import { replaceCachedData } from '@/client/load/replaceCachedData'
import { readPath, useRentalSettings, useWallet } from '@/client/reads'
import { errorCodeOf } from '@/copy/errorKind'
import {
  autoRentReasonForCode,
  instantRentFallback,
  type AutoRentReason,
} from '@/rules/rentals/autoRentReason'
import { ALREADY_OWNED, isAlreadyOwnedError } from '@/rules/rentals/purchaseOutcome'
import { episodeOffer, listedEpisodeOffer } from '@/rules/rentals/rentalOffers'
import { purchaseOffer } from './purchaseOffer'

export type InstantRentResult =
  | { decision: 'RENT' }
  /** The rental sheet has to open. `reason` is null when there is nothing to explain. */
  | { decision: 'SHEET'; reason: AutoRentReason | null; failure?: unknown }

const toSheet = (reason: AutoRentReason | null): InstantRentResult => ({ decision: 'SHEET', reason })

/**
 * Returns the reason that the rental sheet gives for a failed rental. Null if the episode is already owned or
 * the request got no response, because the sheet detects these two cases itself.
 */
export const rentalFailureReason = (failure: unknown) =>
  isAlreadyOwnedError(failure) || isUnanswered(failure) ? null : autoRentReasonForCode(errorCodeOf(failure))

interface EpisodeIds {
  workId: string
  episodeId: string
}

/**
 * Rents an episode without confirmation, unless it costs more than `shownPrice` coins. Loads price and balance
 * anew. Never rejects.
 */
export async function rentInstantly(
  viewerId: string,
  { workId, episodeId }: EpisodeIds,
  shownPrice: number | null,
): Promise<InstantRentResult> {
  const ask = askAs(viewerId)
  try {
    const [offers, wallet, settings] = await Promise.all([
      ask<'coinOffers'>(readPath.coinOffers(workId)),
      ask<'wallet'>(readPath.wallet),
      ask<'rentalSettings'>(readPath.rentalSettings),
    ])
    // Updates the cache, so that the sheet shows the same data if it opens.
    replaceCachedData<'coinOffers'>(readPath.coinOffers(workId), offers)
    replaceCachedData<'wallet'>(readPath.wallet, wallet)
    replaceCachedData<'rentalSettings'>(readPath.rentalSettings, settings)
    const offer = episodeOffer(offers, episodeId)
    // No reason is needed, because the sheet says itself that the viewer owns the episode.
    if (!offer && listedEpisodeOffer(offers, episodeId)?.unavailableReason === ALREADY_OWNED)
      return toSheet(null)
    const { balance, frozen } = wallet
    const { available, coins } = offer ?? {}
    const skip = settings.skipRentalConfirm
    const reason = instantRentFallback({ skip, frozen, available, coins, balance, shownPrice })
    if (reason || !offer) return toSheet(reason ?? 'missing')
    await purchaseOffer(viewerId, offer)
    return { decision: 'RENT' }
  } catch (failure) {
    return { decision: 'SHEET', reason: rentalFailureReason(failure), failure }
  }
}

/** Returns whether the viewer rents without confirmation (`skip`). Loads nothing while `viewerId` is null. */
export function useInstantRent(viewerId: string | null) {
  const wallet = useWallet(viewerId !== null, viewerId)
  const settings = useRentalSettings(viewerId !== null, viewerId)
  return {
    skip: settings.data?.skipRentalConfirm === true,
    ready: wallet.data !== null && settings.data !== null,
    reload: () => void Promise.all([wallet.reload(), settings.reload()]),
  }
}
