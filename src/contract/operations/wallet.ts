/*
 * Declares the endpoints for the coin wallet: rewards, orders, purchases, offers, rental settings
 * and top-ups. Top-up creation, store purchases and the simulate and test routes all answer with
 * CoinTopUpDtoSchema, so their results can be handled alike. The coin toss order has its own life
 * cycle, in which it is created first and then read, confirmed, rechecked or failed through its
 * id. Options add what a plain entry cannot say, such as query or header schemas, expected
 * statuses and idempotency.
 */
import { z } from 'zod'
import { AttendanceClaimRequestSchema, AttendanceClaimSchema, AttendanceStatusSchema } from '../attendance'
import { BillingDiagnosticsInputSchema, BillingDiagnosticsResponseSchema } from '../billingDiagnostics'
import {
  AvailableCoinOfferSchema,
  CoinOfferDtoSchema,
  CoinPackDtoSchema,
  CoinPurchaseDtoSchema,
  CoinTopUpDtoSchema,
  CoinWalletDtoSchema,
  StoreAccountDtoSchema,
} from '../commerce'
import {
  purchaseInput,
  simulatedTopUpInput,
  simulationProfileHeaders,
  storePurchaseInput,
  studioCoinOfferInput,
  topUp,
} from '../commerceInputs'
import { lazySchema } from '../lazySchema'
import {
  AppLoginRewardClaimRequestSchema,
  AppLoginRewardClaimSchema,
  AppLoginRewardStatusSchema,
} from '../pushAndRewards'
import { empty } from '../queries'
import {
  CoinTossConfigSchema,
  CoinTossConfirmInputSchema,
  coinTossEmptyInput,
  CoinTossFailInputSchema,
  CoinTossOrderCreateInputSchema,
  CoinTossOrderSchema,
  starterOfferQuery,
  StarterOfferSchema,
  starterOfferStartInput,
} from '../starterOffer'
import { StudioCoinProductsSchema } from '../studioWorks'
import { listOf } from './responseSchemas'
import { defineOperations } from './defineOperations'

/**
 * The response has no `consentVersion`, so a caller cannot learn from it which version was sent.
 */
const rentalSettings = lazySchema(() => z.object({ skipRentalConfirm: z.boolean() }))
/**
 * Strict, unlike the response: an unknown key is rejected. `consentVersion` may be left out, but
 * if sent it must have 1 to 40 characters, so `{ skipRentalConfirm: true }` passes and a version
 * of 41 characters fails.
 */
const rentalSettingsInput = lazySchema(() =>
  z.strictObject({ skipRentalConfirm: z.boolean(), consentVersion: z.string().min(1).max(40).optional() }),
)

/**
 * Four entries that create an order, purchase or top-up carry `idempotency: 'body'`:
 * createCoinTossOrder, purchase, createTopUp and redeemStorePurchase. Two declare their own
 * success status, 201 for a new coin toss order and 202 for billing diagnostics. The key `topUp`
 * is the read of one top-up, while the imported `topUp` is the input schema of createTopUp.
 * saveCoinOffer and saveAccessProduct take the same input and give the same response, but the GET
 * on each path differs: `coin-offers` lists available offers and `access-products` returns the
 * studio's products. Both starter offer entries need the same query schema, the POST in addition
 * to its input.
 */
export const walletOperations = defineOperations({
  wallet: ['GET', 'beta/wallet', 'C08', CoinWalletDtoSchema],
  starterOffer: ['GET', 'beta/starter-offer', 'C08', StarterOfferSchema, null, { query: starterOfferQuery }],
  startStarterOffer: [
    'POST',
    'beta/starter-offer',
    'C08',
    StarterOfferSchema,
    starterOfferStartInput,
    { query: starterOfferQuery },
  ],
  attendance: ['GET', 'beta/attendance', 'C08', AttendanceStatusSchema],
  claimAttendance: [
    'POST',
    'beta/attendance/claims',
    'C08',
    AttendanceClaimSchema,
    AttendanceClaimRequestSchema,
  ],
  appLoginReward: ['GET', 'beta/app-login-reward', 'C08', AppLoginRewardStatusSchema],
  claimAppLoginReward: [
    'POST',
    'beta/app-login-reward/claims',
    'C08',
    AppLoginRewardClaimSchema,
    AppLoginRewardClaimRequestSchema,
  ],

  coinTossConfig: ['GET', 'beta/coin-toss/config', 'C08', CoinTossConfigSchema],
  createCoinTossOrder: [
    'POST',
    'beta/coin-toss/orders',
    'C08',
    CoinTossOrderSchema,
    CoinTossOrderCreateInputSchema,
    { idempotency: 'body', successStatuses: [201] },
  ],
  coinTossOrder: ['GET', 'beta/coin-toss/orders/:id', 'C08', CoinTossOrderSchema],
  confirmCoinTossOrder: [
    'POST',
    'beta/coin-toss/orders/:id/confirm',
    'C08',
    CoinTossOrderSchema,
    CoinTossConfirmInputSchema,
  ],
  recheckCoinTossOrder: [
    'POST',
    'beta/coin-toss/orders/:id/recheck',
    'C08',
    CoinTossOrderSchema,
    coinTossEmptyInput,
  ],
  failCoinTossOrder: [
    'POST',
    'beta/coin-toss/orders/:id/fail',
    'C08',
    CoinTossOrderSchema,
    CoinTossFailInputSchema,
  ],

  purchases: ['GET', 'beta/purchases', 'C09', listOf(CoinPurchaseDtoSchema)],
  purchase: ['POST', 'beta/purchases', 'C09', CoinPurchaseDtoSchema, purchaseInput, { idempotency: 'body' }],
  purchaseOrder: ['GET', 'beta/purchases/:id', 'C09', CoinPurchaseDtoSchema],
  coinOffers: ['GET', 'beta/works/:id/coin-offers', 'C09', listOf(AvailableCoinOfferSchema)],
  saveCoinOffer: ['POST', 'beta/works/:id/coin-offers', 'O09', CoinOfferDtoSchema, studioCoinOfferInput],
  studioCoinOffers: ['GET', 'beta/works/:id/access-products', 'O09', StudioCoinProductsSchema],
  saveAccessProduct: [
    'POST',
    'beta/works/:id/access-products',
    'O09',
    CoinOfferDtoSchema,
    studioCoinOfferInput,
  ],
  rentalSettings: ['GET', 'beta/rental-settings', 'C08', rentalSettings],
  updateRentalSettings: ['PUT', 'beta/rental-settings', 'C08', rentalSettings, rentalSettingsInput],

  coinPacks: ['GET', 'beta/coin-packs', 'C08', listOf(CoinPackDtoSchema)],
  createTopUp: ['POST', 'beta/top-ups', 'C08', CoinTopUpDtoSchema, topUp, { idempotency: 'body' }],
  topUps: ['GET', 'beta/top-ups', 'C08', listOf(CoinTopUpDtoSchema)],
  topUp: ['GET', 'beta/top-ups/:id', 'C08', CoinTopUpDtoSchema],
  billingDiagnostics: [
    'POST',
    'beta/billing-diagnostics',
    'C08',
    BillingDiagnosticsResponseSchema,
    BillingDiagnosticsInputSchema,
    { successStatuses: [202] },
  ],
  storeAccount: ['GET', 'beta/store-account', 'C08', StoreAccountDtoSchema],
  redeemStorePurchase: [
    'POST',
    'beta/store-purchases',
    'C08',
    CoinTopUpDtoSchema,
    storePurchaseInput,
    { idempotency: 'body' },
  ],

  simulateTopUp: [
    'POST',
    'beta/top-ups/:id/simulate',
    'C08',
    CoinTopUpDtoSchema,
    simulatedTopUpInput,
    { headers: simulationProfileHeaders },
  ],
  confirmTopUpTest: ['POST', 'beta/top-ups/:id/confirm-test', 'DEV01', CoinTopUpDtoSchema, empty],
  cancelTopUpTest: ['POST', 'beta/top-ups/:id/cancel-test', 'DEV01,C08', CoinTopUpDtoSchema, empty],
  refundTopUpTest: ['POST', 'beta/top-ups/:id/refund-test', 'DEV01,C08', CoinTopUpDtoSchema, empty],
})
