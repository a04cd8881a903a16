import { askAs } from '@/client/ask'
import type { Ask } from '@/client/createAsk'
import { isUnanswered } from '@/client/http/ClientError'
import { CALL_TIMEOUT_MS } from '@/client/http/startTimeout'
import { clearIntent, intentKey } from '@/client/idempotencyKeys'
import { currentLocale } from '@/client/locale'
import { retryQueue } from '@/client/retryQueue'
import { prepareMmpCheckout } from '@/features/attribution/mmp'
import { device } from '@/platform/device'
import { purchases } from '@/platform/purchases'
import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { updates } from '@/platform/updates'
import { answerWithin } from '@/rules/answerWithin'
import { billingMetadata } from '@/rules/wallet/billingMetadata'
import { createBillingReporter } from '@/rules/wallet/createBillingReporter'
import { createPurchaseDoubt, purchaseDoubtStorageKey } from '@/rules/wallet/createPurchaseDoubt'
import { STORE_PLATFORM, type StorePlatform } from '@/rules/wallet/storePurchase'
import { createStoreConnection, type StoreConnection } from './createStoreConnection'

const DIAGNOSTICS_LIMIT_MS = 10_000

/**
 * Creates the reporter that sends each step of a purchase to the service, so that problems can be
 * investigated.
 */
const createNativeBillingReporter = (ask: Ask, platform: StorePlatform) =>
  createBillingReporter({
    uuid: random.uuid,
    metadata: billingMetadata({
      platform,
      configuredVersion: device.appVersion,
      configuredBuild: null, // used only on iOS
      nativeBuild: device.buildVersion,
      runtimeVersion: updates.runtimeVersion,
      updateId: updates.updateId,
      osRelease: device.osVersion,
      model: device.model,
      region: device.locales()[0]?.regionCode ?? null,
    }),
    send: events =>
      ask<'billingDiagnostics'>('/api/beta/billing-diagnostics', {
        body: { events },
        timeoutMs: DIAGNOSTICS_LIMIT_MS,
        ifLost: 'fail',
      }),
  })

function createNativePurchaseDoubt(viewerId: string) {
  const key = purchaseDoubtStorageKey(viewerId)
  return createPurchaseDoubt({
    read: () => secureStore.getItemAsync(key),
    write: value =>
      value === null ? secureStore.deleteItemAsync(key) : secureStore.setItemAsync(key, value),
  })
}

/** Connects a viewer to the phone's app store. Purchases are sent to the service, which adds the coins. */
export function createAppStoreConnection(viewerId: string) {
  const ask = askAs(viewerId)
  const reporter = createNativeBillingReporter(ask, STORE_PLATFORM)
  const connection: StoreConnection = createStoreConnection({
    platform: STORE_PLATFORM,
    viewerId,
    purchases,
    // The request contains an idempotency key, so it can be sent again until the purchase is credited.
    api: (path, { body }) =>
      ask<'redeemStorePurchase'>(path, { body, ifLost: 'sendAgain' }).catch((failure: unknown) => {
        if (isUnanswered(failure)) retryQueue.add(connection, recheckPurchases)
        throw failure
      }),
    intents: { intentKey, clearIntent },
    doubt: createNativePurchaseDoubt(viewerId),
    reporter,
    prepareCheckout: prepareMmpCheckout,
    locale: currentLocale,
  })
  /**
   * Looks for open purchases again. The time limit prevents a store that never responds from blocking the
   * rest of `retryQueue`.
   */
  const recheckPurchases = () => answerWithin(connection.recheckPurchases(), 2 * CALL_TIMEOUT_MS, null)
  return { viewerId, connection, reporter }
}
