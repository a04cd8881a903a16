/*
 * Validates the measurement events sent to the analytics side of the platform. Events share one
 * strict envelope (version, id, time, environment, platform), and `name` decides which payload
 * schema applies, so data passes through the union, then the matching envelope, then its payload.
 * The inferred event type follows from the same schemas. The two name sets classify events by
 * sender and by the consent they need, apart from the validation itself.
 */
import { z } from 'zod'
import { lazySchema } from './lazySchema'

/** The id of a work, episode, video, transaction or viewer. */
export const MmpIdSchema = lazySchema(() => z.string().regex(/^[\w-]{1,128}$/))
/**
 * Unlike `MmpIdSchema`, this also allows dots: `coins.pack.100` passes here but fails there.
 */
export const MmpProductIdSchema = lazySchema(() => z.string().regex(/^[\w.-]{1,128}$/))
/**
 * Accepts version 4 only, so a well-formed UUID of another version is refused.
 */
export const MmpUuidSchema = lazySchema(() => z.uuidv4())

/** The currencies that the measurement service accepts. It does not accept every currency of ISO 4217. */
const MMP_CURRENCIES = `
  AED AFN ALL AMD ANG AOA ARS AUD AWG AZN BAM BBD BDT BGN BHD BIF BMD BND
  BOB BRL BSD BTN BWP BYN BZD CAD CDF CHF CLP CNY COP CRC CUC CUP CVE CZK
  DJF DKK DOP DZD EGP ERN ETB EUR FJD FKP GBP GEL GHS GIP GMD GNF GTQ GYD
  HKD HNL HRK HTG HUF IDR ILS INR IQD IRR ISK JMD JOD JPY KES KGS KHR KMF
  KPW KRW KWD KYD KZT LAK LBP LKR LRD LSL LYD MAD MDL MGA MKD MMK MNT MOP
  MRU MUR MVR MWK MXN MYR MZN NAD NGN NIO NOK NPR NZD OMR PAB PEN PGK PHP
  PKR PLN PYG QAR RON RSD RUB RWF SAR SBD SCR SDG SEK SGD SHP SLE SLL SOS
  SRD SSP STN SVC SYP SZL THB TJS TMT TND TOP TRY TTD TWD TZS UAH UGX USD
  UYU UZS VES VND VUV WST XAF XCD XCG XDR XOF XPF XSU YER ZAR ZMW ZWG ZWL
`
  .trim()
  .split(/\s+/)

/**
 * The upper bound is the largest signed 32-bit integer. Zero and fractions fail, so an event about
 * coins must move at least one.
 */
const coinAmount = () => z.int().min(1).max(2_147_483_647)
const storeName = () => z.enum(['apple', 'google'])

const accountPayload = lazySchema(() => z.strictObject({ method: z.enum(['email', 'google', 'apple']) }))

/**
 * `activeSeconds` may be 0 and may not exceed 86,400, which is 24 hours. `durationSeconds` can be
 * left out, but if present it must be above 0.
 */
const playbackPayload = lazySchema(() =>
  z.strictObject({
    workId: MmpIdSchema,
    contentId: MmpIdSchema,
    episodeId: MmpIdSchema.optional(),
    contentType: z.enum(['episode', 'short', 'trailer', 'special']),
    sessionId: MmpUuidSchema,
    activeSeconds: z.number().min(0).max(86_400),
    durationSeconds: z.number().positive().max(86_400).optional(),
  }),
)

/**
 * Serves both the purchase and the refund. Since `amount` and `coinAmount` must be positive, a
 * refund carries positive numbers too, and only the event name tells the two apart.
 */
const topUpPayload = lazySchema(() =>
  z.strictObject({
    transactionId: MmpIdSchema,
    productId: MmpProductIdSchema,
    amount: z.number().positive().max(1_000_000_000),
    currency: z.enum(MMP_CURRENCIES),
    coinAmount: coinAmount(),
    store: storeName(),
    amountSource: z.literal('store_verified'),
  }),
)

/**
 * The keys become `MmpEventName`. A new event needs an entry here and an `eventOf` call in
 * `MmpEventSchema`; with only the entry, the name type-checks but the union refuses the event.
 */
export const MmpPayloadSchemas = {
  signup_completed: accountPayload,
  login_completed: accountPayload,
  content_viewed: lazySchema(() =>
    z.strictObject({
      workId: MmpIdSchema,
      contentType: z.enum(['work', 'episode', 'short', 'special']),
      episodeId: MmpIdSchema.optional(),
      contentId: MmpIdSchema.optional(),
    }),
  ),
  playback_started: playbackPayload,
  playback_completed: playbackPayload,
  checkout_started: lazySchema(() =>
    z.strictObject({ productId: MmpProductIdSchema, store: storeName(), coinAmount: coinAmount() }),
  ),
  coin_topup_completed: topUpPayload,
  coin_topup_refunded: topUpPayload,
  episode_rented: lazySchema(() =>
    z.strictObject({
      workId: MmpIdSchema,
      episodeId: MmpIdSchema,
      transactionId: MmpIdSchema,
      coinAmount: coinAmount(),
    }),
  ),
}
export type MmpEventName = keyof typeof MmpPayloadSchemas

/** True only for text in the format of `toISOString()` that names a real date, so not 30 February. */
function isCanonicalInstant(text: string): boolean {
  // For years beyond 9999 `toISOString()` writes a sign and six digits, as in
  // `+010000-01-01T00:00:00.000Z`. Such text would survive the round trip below, so it is refused
  // here.
  if (!/^\d{4}-/.test(text)) return false
  const instant = new Date(text)
  // The finite check must come first, because `toISOString()` throws on an invalid date. Text such
  // as `2026-05-01T00:00:00Z` is refused, since it comes back as `2026-05-01T00:00:00.000Z`.
  return Number.isFinite(instant.getTime()) && instant.toISOString() === text
}

/**
 * The type parameter ties the literal `name` to its own payload, so narrowing an `MmpEvent` by
 * `name` also narrows `payload`.
 */
function eventOf<Name extends MmpEventName>(name: Name) {
  return z.strictObject({
    version: z.literal(1),
    eventId: MmpUuidSchema,
    occurredAt: z.string().refine(isCanonicalInstant),
    environment: z.enum(['development', 'production']),
    platform: z.enum(['web', 'ios', 'android']),
    userId: MmpIdSchema.optional(),
    name: z.literal(name),
    payload: MmpPayloadSchemas[name],
  })
}

/**
 * Zod picks the member by `name`, so a bad payload is reported against that one event and not
 * against all nine.
 */
export const MmpEventSchema = lazySchema(() =>
  z.discriminatedUnion('name', [
    eventOf('signup_completed'),
    eventOf('login_completed'),
    eventOf('content_viewed'),
    eventOf('playback_started'),
    eventOf('playback_completed'),
    eventOf('checkout_started'),
    eventOf('coin_topup_completed'),
    eventOf('coin_topup_refunded'),
    eventOf('episode_rented'),
  ]),
)
export type MmpEvent = z.infer<typeof MmpEventSchema>

/** Events that only the service sends, never the app. */
export const MMP_SERVER_EVENTS: ReadonlySet<MmpEventName> = new Set([
  'signup_completed',
  'login_completed',
  'coin_topup_completed',
  'coin_topup_refunded',
  'episode_rented',
] as const)

/**
 * Events that reveal what a viewer watches. They also need the viewer's consent to share the watch history.
 */
export const MMP_WATCH_EVENTS: ReadonlySet<MmpEventName> = new Set([
  'content_viewed',
  'playback_started',
  'playback_completed',
  'episode_rented',
] as const)

/**
 * Frozen because every importer shares this one object.
 */
export const MMP_DENIED_CONSENT = Object.freeze({ analytics: false, watchHistory: false })
