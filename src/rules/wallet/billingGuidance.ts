import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { phrase } from '../phrase'
import type { BillingDiagnostic } from './createBillingEvent'
import {
  BILLING_ACTION_LABELS,
  BILLING_GUIDANCE,
  type BillingAction,
  type BillingGuidanceCase,
} from './billingGuidanceTexts'
import { storeName } from './storePurchase'
import { topUpTrouble, type TopUpTrouble } from './topUpTrouble'

/** Explains a problem with a top-up, and offers one action. */
export type BillingGuidance = Readonly<{ title: string; body: string; action: BillingAction }>

const TROUBLE_CASES: Readonly<Record<TopUpTrouble, BillingGuidanceCase | null>> = {
  session: 'account',
  refresh: 'account',
  support: 'support',
  paused: 'support',
  pending: 'pending',
  retry: null,
}

/**
 * Returns the guidance for the problem that an error code of the service or the store identifies. Returns
 * null if no code does.
 */
function definiteCase(diagnostic: BillingDiagnostic): BillingGuidanceCase | null {
  const { subResponseCodeAndroid, providerCode, result, family } = diagnostic
  const trouble = TROUBLE_CASES[topUpTrouble(diagnostic.serverCode)]
  if (trouble) return trouble
  if (subResponseCodeAndroid === 'payment-declined-due-to-insufficient-funds') return 'funds'
  if (subResponseCodeAndroid === 'user-ineligible') return 'ineligible'
  if (providerCode === 'already-owned' || providerCode === 'duplicate-purchase') return 'owned'
  if (result === 'pending') return 'pending'
  return family === 'APP_UNSUPPORTED' ? 'support' : null
}

/** Returns the guidance case for a problem that occurred before the purchase could start. */
function preparationCase(diagnostic: BillingDiagnostic): BillingGuidanceCase {
  const { stage, preparationMissing, providerCode, family } = diagnostic
  if (stage === 'account') return 'account'
  if (stage === 'prepare') return preparationMissing.includes('connection') ? 'connect' : 'delayed'
  if (stage === 'products' || family === 'PRODUCT_UNAVAILABLE')
    return providerCode === 'item-unavailable' || providerCode === 'sku-not-found'
      ? 'unavailable'
      : 'products'
  if (family === 'STORE_TRANSIENT') return 'connect'
  return family === 'BILLING_UNAVAILABLE' ? 'billing' : 'support'
}

/** Response code 3 of Google Play means that billing is unavailable. */
const takesNoPayments = ({ platform, responseCode, providerCode }: BillingDiagnostic) =>
  platform === 'GOOGLE' && (responseCode === 3 || providerCode === 'billing-unavailable')

/**
 * Returns what to tell the viewer about a billing event, or null if there is nothing to explain. If it is
 * unclear whether the viewer has paid, the guidance is to check the result.
 */
export function billingGuidance(
  diagnostic: BillingDiagnostic | null,
  locale: UiLocale,
  store: string,
  purchaseRequested = false,
): BillingGuidance | null {
  if (!diagnostic || diagnostic.eventName === 'finish_warning') return null
  if (diagnostic.result === 'cancelled' || diagnostic.result === 'success_observed') return null

  const mayHavePaid = diagnostic.purchaseRequested || purchaseRequested
  const reportedCase = definiteCase(diagnostic)
  // If the viewer may have paid, checking the result is more important than a problem with the account.
  const isPaymentUnclear = mayHavePaid && (!reportedCase || reportedCase === 'account')
  const guidanceCase = isPaymentUnclear ? 'unresolved' : reportedCase
  if (!guidanceCase && takesNoPayments(diagnostic))
    return {
      title: message(locale, 'billingHelp.storePaymentsUnavailableTitle', { store }),
      body: message(locale, 'billingHelp.storePaymentsUnavailableBody', { store }),
      action: 'support',
    }
  const { title, body, action } = BILLING_GUIDANCE[guidanceCase ?? preparationCase(diagnostic)]
  return { title: phrase(title, locale, { store }), body: phrase(body, locale, { store }), action }
}

interface StoreTrouble {
  diagnostic: BillingDiagnostic | null
  purchaseRequested: boolean
  /**
   * True until the store's country is known. No guidance is shown before that, because it depends on the
   * country.
   */
  storefrontPending: boolean
}

const isPreparation = ({ stage }: BillingDiagnostic) => stage === 'prepare' || stage === 'account'

/**
 * Returns the guidance to show in place of the coin packs. Once the store is `ready`, earlier problems with
 * its preparation are ignored.
 */
export function topUpGuidance(
  { diagnostic, purchaseRequested, storefrontPending }: StoreTrouble,
  ready: boolean,
  locale: UiLocale,
  store: string,
): BillingGuidance | null {
  if (storefrontPending || (ready && diagnostic && isPreparation(diagnostic))) return null
  return billingGuidance(diagnostic, locale, store, purchaseRequested)
}

export const billingActionLabel = (action: BillingAction, locale: UiLocale): string =>
  phrase(BILLING_ACTION_LABELS[action], locale)

/** Returns the facts for a support request, in English for the support team. */
export function billingSupportSummary(diagnostic: BillingDiagnostic | null): string[] {
  if (!diagnostic) return ['Top-up result needs checking.']
  const { eventId, occurredAt, appVersion, platform } = diagnostic
  const issue = billingGuidance(diagnostic, 'en', storeName(platform))?.title
  return [
    `Reference: ${eventId}`,
    `Occurred: ${occurredAt}`,
    `App: ${appVersion} · ${platform}`,
    `Issue: ${issue ?? 'Top-up result needs checking'}`,
  ]
}
