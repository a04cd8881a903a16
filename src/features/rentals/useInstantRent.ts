import { ask } from '@/client/ask'
import { readPath, useRentalSettings, useWallet } from '@/client/reads'
import type { CoinPurchase } from '@/contract/commerce'
import { errorCodeOf } from '@/copy/errorKind'
import {
  autoRentReasonForCode,
  instantRentFallback,
  type AutoRentReason,
} from '@/rules/rentals/autoRentReason'
import { episodeOffer } from '@/rules/rentals/rentalOffers'
import { purchaseOffer } from './purchaseOffer'

export type InstantRent =
  | { decision: 'RENT'; purchase: CoinPurchase; coins: number; balance: number }
  /** The viewer has to decide, and may be told why. */
  | { decision: 'SHEET'; reason: AutoRentReason | null }

const toSheet = (reason: AutoRentReason | null): InstantRent => ({ decision: 'SHEET', reason })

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
    const purchase = await purchaseOffer(expectedViewer, offer)
    return { decision: 'RENT', purchase, coins: offer.coins, balance: balance - offer.coins }
  } catch (failure) {
    return toSheet(autoRentReasonForCode(errorCodeOf(failure)))
  }
}

/** Renting without a question, for viewers who chose that. Without a viewer nothing is read. */
export function useInstantRent(viewerId: string | null) {
  const wallet = useWallet(viewerId !== null, viewerId)
  const settings = useRentalSettings(viewerId !== null, viewerId)
  const reload = async () => void (await Promise.all([wallet.reload(), settings.reload()]))
  return {
    skip: settings.data?.skipRentalConfirm === true,
    balance: wallet.data?.balance ?? null,
    ready: wallet.data !== null && settings.data !== null,
    reload,
    /** Never fails. */
    async rent(workId: string, episodeId: string): Promise<InstantRent> {
      if (!viewerId) return toSheet(null)
      const result = await rentNow(workId, episodeId, viewerId)
      if (result.decision === 'RENT') await reload()
      return result
    },
  }
}
