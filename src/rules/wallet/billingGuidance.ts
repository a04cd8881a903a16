import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { phrase } from '../phrase'
import type { BillingDiagnostic } from './billingEvent'
import {
  BILLING_ACTION_LABELS,
  BILLING_GUIDANCE,
  type BillingAction,
  type BillingCase,
} from './billingGuidanceTexts'
import { storeName } from './storePurchase'
import { topUpTrouble, type TopUpTrouble } from './topUpTrouble'

/** What happened to a top-up, and the one thing to do about it. */
export type BillingGuidance = Readonly<{ title: string; body: string; action: BillingAction }>

const TROUBLE_CASES: Readonly<Record<TopUpTrouble, BillingCase | null>> = {
  session: 'account',
  refresh: 'account',
  support: 'support',
  paused: 'support',
  pending: 'pending',
  retry: null,
}

/** What the service or the store has said for certain. */
function answeredCase(diagnostic: BillingDiagnostic): BillingCase | null {
  const { subResponseCodeAndroid, providerCode, result, family } = diagnostic
  const trouble = TROUBLE_CASES[topUpTrouble(diagnostic.serverCode)]
  if (trouble) return trouble
  if (subResponseCodeAndroid === 'payment-declined-due-to-insufficient-funds') return 'funds'
  if (subResponseCodeAndroid === 'user-ineligible') return 'ineligible'
  if (providerCode === 'already-owned' || providerCode === 'duplicate-purchase') return 'owned'
  if (result === 'pending') return 'pending'
  return family === 'APP_UNSUPPORTED' ? 'support' : null
}

/** What kept a purchase from beginning. */
function preparationCase(diagnostic: BillingDiagnostic): BillingCase {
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

const takesNoPayments = ({ platform, responseCode, providerCode }: BillingDiagnostic) =>
  platform === 'GOOGLE' && (responseCode === 3 || providerCode === 'billing-unavailable')

/**
 * Null when there is nothing to explain. Once the store was asked to take the payment, the viewer is
 * told to look for its result before anything else.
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
  const answered = answeredCase(diagnostic)
  /** After a payment there is nothing left to prepare. */
  const certain = mayHavePaid && (!answered || answered === 'account') ? 'unresolved' : answered
  if (!certain && takesNoPayments(diagnostic))
    return {
      title: message(locale, 'billingHelp.storePaymentsUnavailableTitle', { store }),
      body: message(locale, 'billingHelp.storePaymentsUnavailableBody', { store }),
      action: 'support',
    }
  const { title, body, action } = BILLING_GUIDANCE[certain ?? preparationCase(diagnostic)]
  return { title: phrase(title, locale, { store }), body: phrase(body, locale, { store }), action }
}

interface StoreTrouble {
  diagnostic: BillingDiagnostic | null
  purchaseRequested: boolean
  /** Until the store's country is known, its answer may still change. */
  storefrontPending: boolean
}

const isPreparation = ({ stage }: BillingDiagnostic) => stage === 'prepare' || stage === 'account'

/** What a page that sells coins shows in place of the packs. Trouble of the preparation ends with it. */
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

/** The facts of a support request. Support reads English, whatever the viewer reads. */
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
