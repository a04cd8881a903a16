/*
 * Declares the endpoints that record where visitors came from, hand that attribution over to a
 * signed-in viewer, and manage a channel's promotion links and credit promotion. Checkout and
 * orders are in the same table. The rows only describe the calls: `defineOperations` adds the
 * `/api/` prefix, and the query schema and headers where a row does not set them.
 */
import { z } from 'zod'
import {
  AttributionAppLinkSchema,
  AttributionClaimSchema,
  PromoLinkListSchema,
  PromoLinkSchema,
  TrackingLinkTargetSchema,
} from '../attribution'
import {
  attributionAppIntentInput,
  attributionAppLinkQuery,
  attributionAppNudgeInput,
  attributionAppNudgeResult,
  attributionClaimInput,
  attributionHandoffInput,
  attributionHandoffRedeemInput,
  attributionHandoffRedeemResult,
  attributionHandoffResult,
  attributionTouchInput,
  promoLinkCreateInput,
  promoLinkQuery,
  promoPerformanceQuery,
} from '../attributionInputs'
import { CheckoutSchema, OrderSchema } from '../commerce'
import { checkoutInput } from '../consumerInputs'
import { StudioCreatorPromotionClaimInputSchema, StudioCreatorPromotionSchema } from '../creditPromotions'
import { lazySchema } from '../lazySchema'
import { empty } from '../queries'
import { PromoPerformanceSchema } from '../revenue'
import { defineOperations } from './defineOperations'

/**
 * The response of calls that answer 204, which has no body, so the parsed value is null.
 */
const noContent = lazySchema(() => z.null())

/**
 * Position gives each entry its meaning: method, path, features, response, request, options. A GET
 * with options therefore needs `null` in the request place, or its options would be taken for the
 * request schema. A `query` in the options replaces the shared one for that operation id, as in
 * `promoLinks`; rows without it fall back to the shared schemas. The paths under `me/` are the
 * ones that claim or redeem, while recording a touch or issuing a handoff lies outside `me/`.
 * `checkout` sets `idempotency` to `body`.
 */
export const attributionOperations = defineOperations({
  recordAttributionTouch: [
    'POST',
    'attribution/touches',
    'C04',
    noContent,
    attributionTouchInput,
    { successStatuses: [204] },
  ],
  claimAttribution: ['POST', 'me/attribution/claim', 'A03', AttributionClaimSchema, attributionClaimInput],
  recordAppIntent: [
    'POST',
    'attribution/app-intent',
    'C04',
    noContent,
    attributionAppIntentInput,
    { successStatuses: [204] },
  ],
  issueAttributionHandoff: [
    'POST',
    'attribution/handoff',
    'C04',
    attributionHandoffResult,
    attributionHandoffInput,
  ],
  redeemAttributionHandoff: [
    'POST',
    'me/attribution/handoff',
    'A03',
    attributionHandoffRedeemResult,
    attributionHandoffRedeemInput,
  ],
  recordAppNudge: [
    'POST',
    'attribution/app-nudge',
    'C04',
    attributionAppNudgeResult,
    attributionAppNudgeInput,
  ],
  trackingLinkTarget: ['GET', 'tracking-links/:code', 'C04', TrackingLinkTargetSchema],
  attributionAppLink: [
    'GET',
    'attribution/app-link',
    'C04',
    AttributionAppLinkSchema,
    null,
    { query: attributionAppLinkQuery },
  ],

  promoLinks: [
    'GET',
    'creator-center/:channelId/promo-links',
    'O04',
    PromoLinkListSchema,
    null,
    { query: promoLinkQuery },
  ],
  createPromoLink: [
    'POST',
    'creator-center/:channelId/promo-links',
    'O04',
    PromoLinkSchema,
    promoLinkCreateInput,
  ],
  promoPerformance: [
    'GET',
    'creator-center/:channelId/promo-performance',
    'O04',
    PromoPerformanceSchema,
    null,
    { query: promoPerformanceQuery },
  ],
  creatorCreditPromotion: [
    'GET',
    'creator-center/:channelId/credit-promotion',
    'O04',
    StudioCreatorPromotionSchema,
  ],
  claimCreatorCreditPromotion: [
    'POST',
    'creator-center/:channelId/credit-promotion/claim',
    'O04',
    StudioCreatorPromotionSchema,
    StudioCreatorPromotionClaimInputSchema,
  ],

  checkout: ['POST', 'checkout', 'COMPAT01', CheckoutSchema, checkoutInput, { idempotency: 'body' }],
  order: ['GET', 'orders/:id', 'COMPAT01', OrderSchema],
  confirmOrderTest: ['POST', 'dev/orders/:id/confirm', 'DEV01', OrderSchema, empty],
})
