import type { CoinRewardEntry, CoinWallet } from '@/contract/commerce'

export type LedgerEntry = CoinWallet['entries'][number] | CoinRewardEntry

const descending = (a: string, b: string) => Number(a < b) - Number(a > b)

/** Bought and rewarded coins in one list, the newest first. */
export const walletLedger = ({
  entries,
  rewardEntries = [],
}: Readonly<Pick<CoinWallet, 'entries' | 'rewardEntries'>>): LedgerEntry[] =>
  [...entries, ...rewardEntries].sort(
    (a, b) => descending(a.createdAt, b.createdAt) || descending(a.id, b.id),
  )
