import { randomUUID } from 'node:crypto'
import type { CoinPack, CoinTopUp } from '@/contract/commerce'
import {
  STARTER_BONUS_PERCENT,
  STARTER_PACK_CODES,
  STARTER_RECOMMENDED_PACK_CODE,
  STARTER_WINDOW_HOURS,
  starterBonus,
  type StarterOffer,
} from '@/contract/starterOffer'
import { STORE_PRODUCT_PREFIX } from '@/rules/wallet/storePurchase'
import { sampleId } from '../content/sampleId'
import { HttpError, notFound } from '../http/httpError'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { isoOrNull } from './isoOrNull'
import { boughtCoins, creditCoins, reverseCoins } from './wallet'

const PACK_COINS = [490, 910, 1470, 2520, 3640, 4970]
const HOUR_MS = 3_600_000

export const packs: CoinPack[] = PACK_COINS.map(coins => ({
  id: sampleId('pack', coins),
  code: `PACK_${coins}`,
  version: 1,
  coins,
  amountMinor: Math.round(coins / 100) * 100 - 1,
  currency: 'USD',
  storeProductId: STORE_PRODUCT_PREFIX + coins,
}))

interface BuyerState {
  topUps: CoinTopUp[]
  /** When the offer for new buyers started, in ms, or null. */
  starterAt: number | null
}

const buyerState = perAccount<BuyerState>(() => ({ topUps: [], starterAt: null }))

export const topUpsOf = (account: Account) => buyerState(account).topUps

export function findTopUp(account: Account, id: string): CoinTopUp {
  const topUp = topUpsOf(account).find(one => one.id === id)
  if (!topUp) throw notFound('TOPUP_NOT_FOUND')
  return topUp
}

const hasUsedStarterOffer = (account: Account) =>
  topUpsOf(account).some(({ offer, status }) => offer && status === 'PAID')

function starterState(account: Account, now: number): StarterOffer['state'] {
  const { starterAt } = buyerState(account)
  if (hasUsedStarterOffer(account)) return 'USED'
  if (starterAt === null) return 'UNSTARTED'
  return now < starterAt + STARTER_WINDOW_HOURS * HOUR_MS ? 'ACTIVE' : 'EXPIRED'
}

export function starterOfferOf(account: Account, now: number): StarterOffer {
  const { starterAt } = buyerState(account)
  return {
    state: starterState(account, now),
    bonusPercent: STARTER_BONUS_PERCENT,
    startedAt: isoOrNull(starterAt),
    endsAt: isoOrNull(starterAt === null ? null : starterAt + STARTER_WINDOW_HOURS * HOUR_MS),
    packs: packs
      .filter(({ code }) => STARTER_PACK_CODES.some(starter => starter === code))
      .map(({ code, coins }) => ({ code, bonusCoins: starterBonus(code, coins) })),
    recommendedCode: STARTER_RECOMMENDED_PACK_CODE,
    serverNow: new Date(now).toISOString(),
  }
}

export const startStarterOffer = (account: Account, now: number) =>
  void (buyerState(account).starterAt ??= now)

/** Adds a top-up that has not been paid yet. */
export function createTopUp(
  account: Account,
  pack: CoinPack,
  now: number,
  { isTest }: { isTest: boolean },
): CoinTopUp {
  const bonusCoins = starterState(account, now) === 'ACTIVE' ? starterBonus(pack.code, pack.coins) : 0
  const id = randomUUID()
  const topUp: CoinTopUp = {
    id,
    packId: pack.id,
    coins: pack.coins + bonusCoins,
    amountMinor: pack.amountMinor,
    currency: pack.currency,
    charged: null,
    status: 'PENDING',
    checkoutId: `VORDA-${id.slice(0, 8).toUpperCase()}`,
    isTest,
    createdAt: new Date(now).toISOString(),
    ...(bonusCoins && { bonusCoins, offer: 'STARTER' as const }),
  }
  topUpsOf(account).unshift(topUp)
  return topUp
}

/**
 * Changes the status of a pending top-up, and adds its coins if it is paid. After that, the only possible
 * change is the refund of a paid top-up, which removes the coins.
 */
export function settleTopUp(account: Account, topUp: CoinTopUp, status: CoinTopUp['status'], now: number) {
  const isRefund = topUp.status === 'PAID' && status === 'REFUNDED'
  if (isRefund && topUp.coins > boughtCoins(account, now)) {
    throw new HttpError(409, 'TOPUP_COINS_USED', 'Coins of this top-up have been used.')
  }
  if (topUp.status !== 'PENDING' && !isRefund) return topUp
  topUp.status = status
  if (status === 'PAID') {
    const { amountMinor, currency } = topUp
    topUp.charged = topUp.isTest ? null : { amountMinor, currency }
    creditCoins(account, topUp.coins, now)
  }
  if (isRefund) reverseCoins(account, topUp.coins, now)
  return topUp
}
