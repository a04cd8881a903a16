import { askAs } from '@/client/ask'
import { isUnanswered } from '@/client/http/ClientError'
import { putRead } from '@/client/load/putRead'
import { readPath, useRentalSettings, useWallet } from '@/client/reads'
import { errorCodeOf } from '@/copy/errorKind'
import {
  autoRentReasonForCode,
  instantRentFallback,
  type AutoRentReason,
} from '@/rules/rentals/autoRentReason'
import { ALREADY_OWNED, isOwnedAlready } from '@/rules/rentals/purchaseOutcome'
import { episodeOffer, listedOffer } from '@/rules/rentals/rentalOffers'
import { purchaseOffer } from './purchaseOffer'

export type InstantRent =
  | { decision: 'RENT' }
  /** The viewer has to decide, and may be told why. */
  | { decision: 'SHEET'; reason: AutoRentReason | null; failure?: unknown }

const toSheet = (reason: AutoRentReason | null): InstantRent => ({ decision: 'SHEET', reason })

/**
 * The sheet tells by itself of an episode that is the viewer's already, and of what can't be read. A payment without an
 * answer fails with a code of its own.
 */
export const reasonOf = (failure: unknown) =>
  isOwnedAlready(failure) || isUnanswered(failure) ? null : autoRentReasonForCode(errorCodeOf(failure))

interface Wanted {
  workId: string
  episodeId: string
}

/**
 * Rents an episode without asking, for no more than was named as its price. Only what the service says now decides,
 * nothing that was read before. Never fails.
 */
export async function rentInstantly(
  viewerId: string,
  { workId, episodeId }: Wanted,
  named: number | null,
): Promise<InstantRent> {
  const ask = askAs(viewerId)
  try {
    const [offers, wallet, settings] = await Promise.all([
      ask<'coinOffers'>(readPath.coinOffers(workId)),
      ask<'wallet'>(readPath.wallet),
      ask<'rentalSettings'>(readPath.rentalSettings),
    ])
    /** The sheet that may open shows the same. */
    putRead<'coinOffers'>(readPath.coinOffers(workId), offers)
    putRead<'wallet'>(readPath.wallet, wallet)
    putRead<'rentalSettings'>(readPath.rentalSettings, settings)
    const offer = episodeOffer(offers, episodeId)
    if (!offer && listedOffer(offers, episodeId)?.unavailableReason === ALREADY_OWNED) return toSheet(null)
    const { balance, frozen } = wallet
    const { available, coins } = offer ?? {}
    const skip = settings.skipRentalConfirm
    const reason = instantRentFallback({ skip, frozen, available, coins, balance, named })
    if (reason || !offer) return toSheet(reason ?? 'missing')
    await purchaseOffer(viewerId, offer)
    return { decision: 'RENT' }
  } catch (failure) {
    return { decision: 'SHEET', reason: reasonOf(failure), failure }
  }
}

/** What decides whether the viewer is asked before a rental. Without a viewer nothing is read. */
export function useInstantRent(viewerId: string | null) {
  const wallet = useWallet(viewerId !== null, viewerId)
  const settings = useRentalSettings(viewerId !== null, viewerId)
  return {
    skip: settings.data?.skipRentalConfirm === true,
    ready: wallet.data !== null && settings.data !== null,
    reload: () => void Promise.all([wallet.reload(), settings.reload()]),
  }
}
