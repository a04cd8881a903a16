import type { CoinWallet } from '@/contract/commerce'
import type { ThanksReceipt } from '@/contract/thanks'

/** How often the receipt is loaded again while the comment waits to be published. */
export const THANKS_RECEIPT_POLL = Object.freeze({ intervalMs: 2500, attempts: 12 })

const isCount = (value: number | undefined): value is number =>
  value !== undefined && Number.isSafeInteger(value) && value >= 0

/**
 * Returns how many of the viewer's coins can pay for a Thanks: all except the free coins. Null if the wallet
 * does not list free coins.
 */
export function thanksPaidBalance(
  wallet: Readonly<Pick<CoinWallet, 'balance' | 'rewardBalance'>> | null | undefined,
): number | null {
  const { balance, rewardBalance } = wallet ?? {}
  if (!isCount(balance) || !isCount(rewardBalance) || rewardBalance > balance) return null
  return balance - rewardBalance
}

export const canRetryThanksMessage = (
  receipt: Readonly<Pick<ThanksReceipt, 'status' | 'messageStatus'>> | null | undefined,
): boolean =>
  receipt?.status === 'PAID' && (receipt.messageStatus === 'PENDING' || receipt.messageStatus === 'HELD')

const DEFINITIVE_CODES: readonly unknown[] = [
  'PAYMENTS_UNAVAILABLE',
  'WALLET_FROZEN',
  'THANKS_UNAVAILABLE',
  'THANKS_POLICY_CHANGED',
  'THANKS_AMOUNT_INVALID',
  'INSUFFICIENT_COINS',
  'COMMENT_ANCHOR_INVALID',
  'COMMENT_ANCHOR_FORBIDDEN',
  'COMMUNITY_RATE_LIMITED',
  'COIN_BALANCE_INVALID',
  'WALLET_CONFLICT',
]

/** True when the service definitely refused a Thanks. After any other error, it may have been sent. */
export const thanksRejectionIsDefinitive = (code: unknown): boolean => DEFINITIVE_CODES.includes(code)
