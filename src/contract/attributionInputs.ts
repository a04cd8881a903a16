import { z } from 'zod'
import { UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'
import { PromoTargetSchema } from './revenue'

const handoffToken = () => z.string().regex(/^[A-Za-z0-9_-]{22}$/)
const linkSource = () => z.string().regex(/^[a-z0-9_]{1,32}$/)

/** What a visitor of the website allows the service to measure. */
export const attributionConsentInput = lazySchema(() =>
  z.strictObject({ analytics: z.boolean(), ad: z.boolean() }),
)
export type AttributionConsent = z.infer<typeof attributionConsentInput>

/** Sent when a visitor opens a page of the website. */
export const attributionTouchInput = lazySchema(() =>
  z.strictObject({
    href: z.string().min(1).max(2048),
    referrer: z.string().max(2048).nullable(),
    consent: attributionConsentInput.optional(),
  }),
)
export type AttributionTouchInput = z.infer<typeof attributionTouchInput>

/*
 * The website requests a handoff token, and the app redeems it. The service then knows that the same person
 * uses both.
 */

export const attributionHandoffInput = lazySchema(() =>
  z.strictObject({ consent: attributionConsentInput.optional() }),
)
export type AttributionHandoffInput = z.infer<typeof attributionHandoffInput>

export const attributionHandoffResult = lazySchema(() => z.strictObject({ token: handoffToken().nullable() }))
export type AttributionHandoffResult = z.infer<typeof attributionHandoffResult>

export const attributionHandoffRedeemInput = lazySchema(() =>
  z.strictObject({
    token: handoffToken(),
    platform: z.enum(['android', 'ios']),
  }),
)
export type AttributionHandoffRedeemInput = z.infer<typeof attributionHandoffRedeemInput>

export const attributionHandoffRedeemResult = lazySchema(() =>
  z.strictObject({
    linked: z.boolean(),
    touches: z.int().min(0),
  }),
)
export type AttributionHandoffRedeemResult = z.infer<typeof attributionHandoffRedeemResult>

export const attributionClaimInput = lazySchema(() =>
  z.strictObject({ consent: attributionConsentInput.optional() }),
)
export type AttributionClaimInput = z.infer<typeof attributionClaimInput>

/* Events that the website sends when a visitor opens the app or sees a prompt to open it. */

export const attributionAppIntentInput = lazySchema(() =>
  z.strictObject({ consent: attributionConsentInput.optional() }),
)
export type AttributionAppIntentInput = z.infer<typeof attributionAppIntentInput>

export const attributionAppNudgeInput = lazySchema(() =>
  z
    .strictObject({
      eventId: z.guid().optional(),
      arm: z.enum(['nudge', 'control']),
      position: z.enum(['page', 'top', 'bottom', 'toast', 'end']),
      kind: z.enum(['eligible', 'shown', 'press']),
      episodeId: z.guid().nullable(),
      consent: attributionConsentInput.optional(),
    })
    .refine(({ kind, position }) => (kind === 'eligible') === (position === 'page'), {
      error: 'eligible is page-level; shown/press name a position',
    }),
)
export type AttributionAppNudgeInput = z.infer<typeof attributionAppNudgeInput>

export const attributionAppNudgeResult = lazySchema(() =>
  z.strictObject({
    recorded: z.boolean(),
    reason: z.enum(['rate']).optional(),
  }),
)
export type AttributionAppNudgeResult = z.infer<typeof attributionAppNudgeResult>

export const attributionAppLinkQuery = lazySchema(() =>
  z.strictObject({
    /** Path that the link opens in the app. */
    to: z
      .string()
      .max(400)
      .regex(/^\/(?:(?:work|creator|watch)\/[A-Za-z0-9_-]{1,128}|app-reward|coins)?(?:\?[^#\s]*)?$/)
      .optional(),
    lk: z
      .string()
      .regex(/^[a-z0-9]{8}$/)
      .optional(),
  }),
)
export type AttributionAppLinkQuery = z.infer<typeof attributionAppLinkQuery>

/* Links that creators share to promote their works. */

export const promoLinkCreateInput = lazySchema(() =>
  z.strictObject({
    workId: z.guid().optional(),
    episodeNumber: z.int().min(1).max(9999).optional(),
    videoId: z.guid().optional(),
    source: linkSource(),
    /** "auto" opens the page in the visitor's own language. */
    locale: z.union([UiLocaleSchema, z.literal('auto')]),
  }),
)
export type PromoLinkCreateInput = z.infer<typeof promoLinkCreateInput>

export const promoLinkQuery = lazySchema(() =>
  z.strictObject({
    workId: z.guid().optional(),
    scope: z.enum(['channel']).optional(),
  }),
)
export type PromoLinkQuery = z.infer<typeof promoLinkQuery>

export const promoPerformanceQuery = lazySchema(() =>
  z.strictObject({
    days: z.enum(['7', '28', '30', '90', '365']).optional(),
    workId: z.guid().optional(),
    tz: z.string().max(64).optional(),
    source: linkSource().optional(),
    target: PromoTargetSchema.optional(),
    /** A work's id and an episode's number, separated by a colon. */
    episode: z
      .string()
      .regex(/^[0-9a-f-]{36}:[1-9][0-9]{0,3}$/)
      .optional(),
    link: z
      .string()
      .regex(/^[A-Za-z0-9]{4,12}$/)
      .optional(),
    landing: z.string().max(300).startsWith('/').optional(),
  }),
)
export type PromoPerformanceQuery = z.infer<typeof promoPerformanceQuery>
