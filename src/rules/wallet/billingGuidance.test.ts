import type { BillingEventInput } from './createBillingEvent'
import { createBillingEvent } from './createBillingEvent'
import { billingGuidance, billingSupportSummary } from './billingGuidance'
import { BILLING_GUIDANCE } from './billingGuidanceTexts'
import { billingMetadata } from './billingMetadata'
import { normalizeBillingFailure } from './normalizeBillingFailure'

function diagnosticOf(input: Partial<BillingEventInput>) {
  const metadata = billingMetadata({
    platform: 'GOOGLE',
    configuredVersion: '1.2.3',
    configuredBuild: null,
    nativeBuild: null,
    runtimeVersion: null,
    updateId: null,
    osRelease: null,
    model: null,
    region: null,
  })
  const identity = { eventId: '00000000-0000-4000-8000-000000000001', occurredAt: '2026-06-01T00:00:00.000Z' }
  const event = createBillingEvent(
    { eventName: 'store_result', stage: 'store_result', result: 'unresolved', ...input },
    metadata,
    identity,
  )
  if (!event) throw new Error('no event')
  return { ...event, family: normalizeBillingFailure(event) }
}

test.each<[Partial<BillingEventInput>, string | null, string | null]>([
  [{ result: 'cancelled' }, null, null],
  [{ eventName: 'finish_warning', result: 'failure' }, 'UNKNOWN', null],
  [{ stage: 'account', serverCode: 'STORE_RECEIPT_INVALID' }, 'SUPPORT_REQUIRED', 'support'],
  [{ stage: 'account', serverCode: 'WALLET_FROZEN' }, 'ACCOUNT_UNAVAILABLE', 'support'],
  [{ serverCode: 'WALLET_FROZEN' }, 'SUPPORT_REQUIRED', 'support'],
  [{ serverCode: 'COIN_PACK_UNAVAILABLE' }, 'PRODUCT_UNAVAILABLE', 'account'],
  [{ serverCode: 'COIN_PACK_UNAVAILABLE', purchaseRequested: true }, 'PRODUCT_UNAVAILABLE', 'unresolved'],
  [{ stage: 'account' }, 'ACCOUNT_UNAVAILABLE', 'account'],
  [{ stage: 'verify', serverCode: 'STORE_PURCHASE_PENDING' }, 'VERIFICATION_DELAYED', 'pending'],
  [
    { stage: 'verify', serverCode: 'REQUEST_TIMEOUT', purchaseRequested: true },
    'VERIFICATION_DELAYED',
    'unresolved',
  ],
  [{ stage: 'verify', serverCode: 'IDEMPOTENCY_CONFLICT' }, 'UNKNOWN', 'support'],
  [{ result: 'pending', providerCode: 'already-owned' }, null, 'owned'],
  [{ subResponseCodeAndroid: 'payment-declined-due-to-insufficient-funds' }, 'UNKNOWN', 'funds'],
  [{ responseCode: 3, purchaseRequested: true }, 'BILLING_UNAVAILABLE', 'unresolved'],
  [{ providerCode: 'iap-not-available' }, 'BILLING_UNAVAILABLE', 'billing'],
  [{ providerCode: 'developer-error', purchaseRequested: true }, 'APP_UNSUPPORTED', 'support'],
  [{ providerCode: 'service-timeout' }, 'STORE_TRANSIENT', 'connect'],
  [{ stage: 'products' }, 'PRODUCT_UNAVAILABLE', 'products'],
  [{ stage: 'products', providerCode: 'sku-not-found' }, 'PRODUCT_UNAVAILABLE', 'unavailable'],
  [{ stage: 'products', providerCode: 'brand-new' }, 'UNKNOWN', 'products'],
  [{ stage: 'prepare', preparationMissing: ['connection', 'account'] }, 'UNKNOWN', 'connect'],
  [{ stage: 'prepare', preparationMissing: ['products'] }, 'UNKNOWN', 'delayed'],
] as const)('the event %j has the failure kind %s and the guidance "%s"', (input, family, guidance) => {
  const diagnostic = diagnosticOf(input)
  expect(diagnostic.family).toBe(family)
  const known = guidance && BILLING_GUIDANCE[guidance as keyof typeof BILLING_GUIDANCE]
  expect(billingGuidance(diagnostic, 'en', 'Google Play')).toEqual(
    known && {
      title: known.title.en.replace('{store}', 'Google Play'),
      body: known.body.en.replace('{store}', 'Google Play'),
      action: known.action,
    },
  )
})

test("a notice that the store takes no payments is in the viewer's language, but in English for the support team", () => {
  const blocked = diagnosticOf({ stage: 'connect', providerCode: 'billing-unavailable' })
  expect(billingGuidance(blocked, 'ko', 'Google Play')?.title).toBe(
    'Google Play에서 인앱 결제를 쓸 수 없어요',
  )
  expect(billingSupportSummary(blocked)).toEqual([
    'Reference: 00000000-0000-4000-8000-000000000001',
    'Occurred: 2026-06-01T00:00:00.000Z',
    'App: 1.2.3 · GOOGLE',
    "Issue: In-app purchases aren't available on Google Play",
  ])
})
