import { randomUUID } from 'node:crypto'
import type { CoinRewardEntry, CoinWallet } from '@/contract/commerce'
import { HttpError } from '../http/httpError'
import type { Account } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { calendarDayIn, SERVICE_TIME_ZONE } from './calendarDays'

type Entry = CoinWallet['entries'][number] | CoinRewardEntry

/** Coins that expire. `coins` decreases as they are spent. */
export interface ExpiringCoins {
  coins: number
  expiresAt: number
}

interface StoredWallet {
  entries: Entry[]
  /** Free coins. They are spent before bought ones, in the order in which they expire. */
  lots: ExpiringCoins[]
}

const createEntry = (kind: Entry['kind'], delta: number, balanceAfter: number, at: number): Entry => ({
  id: randomUUID(),
  kind,
  delta,
  balanceAfter,
  createdAt: new Date(at).toISOString(),
})

const storedWallet = perAccount<StoredWallet>(({ coins, createdAt }) => ({
  entries: coins ? [createEntry('TOPUP', coins, coins, createdAt.getTime())] : [],
  lots: [],
}))

const rewardBalance = ({ lots }: StoredWallet) => lots.reduce((sum, { coins }) => sum + coins, 0)

function changeBalance(
  account: Account,
  kind: Entry['kind'],
  delta: number,
  now: number,
  lot?: ExpiringCoins,
) {
  account.coins += delta
  const expiry = lot && { expiresAt: new Date(lot.expiresAt).toISOString() }
  storedWallet(account).entries.unshift({ ...createEntry(kind, delta, account.coins, now), ...expiry })
}

const isRewardEntry = (entry: Entry): entry is CoinRewardEntry =>
  entry.kind === 'REWARD' || entry.kind === 'EXPIRY'

function expireCoins(account: Account, now: number) {
  const wallet = storedWallet(account)
  for (const { coins, expiresAt } of wallet.lots)
    if (expiresAt <= now) changeBalance(account, 'EXPIRY', -coins, expiresAt)
  wallet.lots = wallet.lots.filter(({ expiresAt }) => expiresAt > now)
}

/** Adds the coins of a top-up. */
export const creditCoins = (account: Account, coins: number, now: number) =>
  changeBalance(account, 'TOPUP', coins, now)

/** Subtracts the coins of a refunded top-up. */
export const reverseCoins = (account: Account, coins: number, now: number) =>
  changeBalance(account, 'REVERSAL', -coins, now)

/** Adds coins that expire after `days` calendar days, including today. */
export function reward(account: Account, coins: number, days: number, now: number): ExpiringCoins {
  const lot = { coins, expiresAt: calendarDayIn(SERVICE_TIME_ZONE, now).endsAfter(days) }
  storedWallet(account).lots.push(lot)
  changeBalance(account, 'REWARD', coins, now, lot)
  return lot
}

/** Returns how many of the account's coins were bought. */
export function boughtCoins(account: Account, now: number): number {
  expireCoins(account, now)
  return account.coins - rewardBalance(storedWallet(account))
}

/** Subtracts coins, or throws if there are too few. Thanks can be paid only with bought coins. */
export function spendCoins(account: Account, kind: 'PURCHASE' | 'THANKS', coins: number, now: number) {
  expireCoins(account, now)
  const wallet = storedWallet(account)
  const usableCoins = kind === 'THANKS' ? boughtCoins(account, now) : account.coins
  if (coins > usableCoins) throw new HttpError(409, 'INSUFFICIENT_COINS', 'There are not enough coins.')
  // A purchase first spends coins that expire, the earliest first, and then bought ones.
  let remainingCoins = kind === 'THANKS' ? 0 : coins
  for (const lot of wallet.lots.sort((a, b) => a.expiresAt - b.expiresAt)) {
    const deducted = Math.min(lot.coins, remainingCoins)
    lot.coins -= deducted
    remainingCoins -= deducted
  }
  wallet.lots = wallet.lots.filter(lot => lot.coins > 0)
  changeBalance(account, kind, -coins, now)
}

export function walletOf(account: Account, now: number): CoinWallet {
  expireCoins(account, now)
  const wallet = storedWallet(account)
  return {
    balance: account.coins,
    frozen: false,
    entries: wallet.entries.filter(entry => !isRewardEntry(entry)),
    rewardEntries: wallet.entries.filter(isRewardEntry),
    rewardBalance: rewardBalance(wallet),
    rewardLots: wallet.lots.map(({ coins, expiresAt }) => ({
      coins,
      expiresAt: new Date(expiresAt).toISOString(),
    })),
    rewardTimeZone: SERVICE_TIME_ZONE,
  }
}
