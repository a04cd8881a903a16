/** Kind of problem with a top-up, which decides what the viewer is asked to do. */
export type TopUpTrouble = 'retry' | 'support' | 'paused' | 'pending' | 'refresh' | 'session'

const TROUBLES: ReadonlyMap<string, TopUpTrouble> = new Map<string, TopUpTrouble>([
  ['STORE_ACCOUNT_MISMATCH', 'support'],
  ['STORE_TRANSACTION_OWNED', 'support'],
  ['STORE_RECEIPT_INVALID', 'support'],
  ['STORE_RECEIPT_UNTRUSTED', 'support'],
  ['STORE_RECEIPT_APP_MISMATCH', 'support'],
  ['STORE_RECEIPT_ENVIRONMENT_MISMATCH', 'support'],
  ['STORE_PRODUCT_UNKNOWN', 'support'],
  ['STORE_PRODUCT_TYPE_UNSUPPORTED', 'support'],
  ['STORE_QUANTITY_UNSUPPORTED', 'support'],
  ['STORE_PURCHASE_INPUT_INVALID', 'support'],
  ['TOPUP_PROVIDER_MISMATCH', 'support'],
  ['WALLET_FROZEN', 'paused'],
  ['STORE_PURCHASE_REVOKED', 'paused'],
  ['TOPUP_COINS_USED', 'paused'],
  ['STORE_PURCHASE_PENDING', 'pending'],
  ['COIN_PACK_UNAVAILABLE', 'refresh'],
  ['COIN_PACK_NOT_CANONICAL', 'refresh'],
  ['SESSION_CHANGED', 'session'],
  ['AUTH_REQUIRED', 'session'],
])

export const topUpTrouble = (code: string | null | undefined): TopUpTrouble =>
  TROUBLES.get(code ?? '') ?? 'retry'
