/*
 * Checks the queries of the API and converts their text to typed values. Small builders and shared
 * field groups are spread into strict objects, so an unknown key makes a query invalid.
 * `initialQuerySchemas` holds what the first screens need, and `querySchemas` spreads it and adds
 * further operations. `parseQuery` takes raw key and value pairs, refuses repeated keys and then
 * applies a schema; the exported parsers bind it to one schema each. Because groups such as `page`
 * and `reportFields` are shared, a change to one reaches each operation that spreads it.
 */
import { z } from 'zod'
import { AttendanceTimeZoneSchema } from './attendance'
import { WorkKindSchema } from './envelope'
import { UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'
import { payoutQuerySchema } from './payouts'
import { DATE_PATTERN, PERIOD_PATTERN } from './reportPeriods'
import { settlementQuerySchema } from './settlement'
import { sha256Schema } from './sha256Schema'

/** The body of operations that take no input. */
export const empty = lazySchema(() => z.strictObject({}))

/** Values in a URL query are text. This parses digits as a whole number from `min` to `max`. */
const digits = (min: number, max: number) =>
  z
    .string()
    .refine(text => /^\d+$/.test(text) && Number(text) >= min && Number(text) <= max)
    .transform(Number)

/**
 * Starts at 0, unlike the limits that call `digits` with 1. `integer(20)` reads '0' as 0 and '020'
 * as 20, and refuses '21', '-1', '1.5' and an empty text. The digit check matters for the last,
 * since `Number('')` is 0.
 */
export const integer = (max: number) => digits(0, max)

export const locale = lazySchema(() => UiLocaleSchema.optional())

/**
 * A missing offset stays undefined: no default of 0 is filled in. '100001' is refused.
 */
const offset = lazySchema(() => integer(100_000).optional())
/**
 * The value stays text. Compare it with 'true', because the text 'false' is truthy.
 */
const flag = () => z.enum(['true', 'false']).optional()
const search = () => z.string().max(200).optional()

/** Query fields that many lists have in common. */
export const page = {
  offset,
  limit: lazySchema(() => digits(1, 100).optional()),
  locale,
}

/**
 * Splits one comma-separated text into a list of up to 50 ids, then checks the parts. A trailing
 * comma leaves an empty last part, and an empty text splits into one empty part; neither is a
 * GUID, so both are refused. Only a missing key means no ids. Duplicates are kept and count
 * towards the 50.
 */
const revealIds = lazySchema(() =>
  z
    .string()
    .transform(ids => ids.split(','))
    .pipe(z.array(z.guid()).max(50))
    .optional(),
)

/**
 * Has no `locale`, so a schema that spreads it adds that field itself.
 */
const commentPaging = {
  limit: lazySchema(() => digits(1, 50).optional()),
  offset,
}

const commentListFields = {
  sort: lazySchema(() => z.enum(['TOP', 'NEWEST']).optional()),
  ...commentPaging,
  parentId: lazySchema(() => z.guid().optional()),
  revealIds,
  locale,
}

/**
 * A limit of 0 is valid here, whereas `page` and `commentPaging` start at 1. '21' is refused.
 */
const postPaging = {
  offset,
  limit: lazySchema(() => integer(20).optional()),
  locale,
}

/**
 * Each field is checked alone. Nothing here requires `from` and `to` together or compares them,
 * and `tz` is limited only in length, so the code that uses the report period has to settle these.
 */
const reportFields = {
  period: lazySchema(() => z.string().regex(PERIOD_PATTERN).optional()),
  from: lazySchema(() => z.string().regex(DATE_PATTERN).optional()),
  to: lazySchema(() => z.string().regex(DATE_PATTERN).optional()),
  workId: lazySchema(() => z.guid().optional()),
  tz: lazySchema(() => z.string().max(64).optional()),
  locale,
}

export const configurationQuerySchema = lazySchema(() =>
  z.strictObject({
    profile: z
      .enum(['1', '2', '3'])
      .optional()
      .describe(
        'Omit or use 1 for the legacy delivery enum; 2 also exposes RESEND; 3 exposes simulated payments.',
      ),
    locale,
  }),
)

/**
 * The pattern for `limit` allows one or two digits without a leading zero, and the `pipe` then
 * caps the number at 20: '20' gives 20, while '0', '07' and '21' fail. An empty `cursor` passes
 * and stays an empty text, distinct from a missing one.
 */
export const publicClipFeedQuerySchema = lazySchema(() =>
  z.strictObject({
    cursor: z.string().max(512).optional(),
    start: z.guid().optional(),
    limit: z
      .string()
      .regex(/^[1-9]\d?$/)
      .transform(Number)
      .pipe(z.int().min(1).max(20))
      .optional(),
    locale,
  }),
)
/**
 * The type after parsing: `limit` is a number here, although the URL carries text.
 */
export type PublicClipFeedQuery = z.infer<typeof publicClipFeedQuerySchema>

export const publicChannelVideosQuerySchema = lazySchema(() => z.strictObject({ offset, locale }))
export type PublicChannelVideosQuery = z.infer<typeof publicChannelVideosQuerySchema>

export const mediaRevisionSchema = lazySchema(sha256Schema)

export const publicVideoStreamQuerySchema = lazySchema(() =>
  z.strictObject({ mediaRevision: mediaRevisionSchema.optional() }),
)
export type PublicVideoStreamQuery = z.infer<typeof publicVideoStreamQuerySchema>

/**
 * Shared by several operations that take no other key, so an `offset` sent to `catalogRanking` is
 * refused.
 */
const localeOnly = lazySchema(() => z.strictObject({ locale }))
const commentList = lazySchema(() => z.strictObject(commentListFields))
const commentReveal = lazySchema(() => z.strictObject({ revealIds, locale }))
const blockList = lazySchema(() => z.strictObject({ ...commentPaging, locale }))
const postList = lazySchema(() => z.strictObject(postPaging))

/** Query schemas by operation id, for the operations that the app's first screens call. */
export const initialQuerySchemas = {
  configuration: configurationQuerySchema,
  catalog: lazySchema(() =>
    z.strictObject({
      ...page,
      includeHome: flag(),
      q: search(),
      kind: WorkKindSchema.optional(),
      genre: z.string().optional(),
      tag: z.string().max(1000).optional(),
      channelId: z.string().optional(),
      sort: z.enum(['latest', 'popular', 'upcoming']).optional(),
    }),
  ),
  publicChannels: lazySchema(() =>
    z.strictObject({ ...page, q: search(), sort: z.enum(['NEWEST', 'FOLLOWERS']).optional() }),
  ),
  catalogRanking: localeOnly,
  followedEpisodes: localeOnly,
  libraryPage: lazySchema(() =>
    z.strictObject({ ...page, section: z.enum(['continue', 'saved', 'following']) }),
  ),
  publicClipFeed: publicClipFeedQuerySchema,
}

/** Wrapped in `lazySchema` so that the app starts without loading `payouts.ts`. */
const payoutQuery = lazySchema(() => payoutQuerySchema)

/**
 * Query schemas by operation id. In `channelPosts`, `limit` may reach 100 with a `workId` and 20
 * without one: '50' alone is refused. The condition is written as `!(Number(query.limit) > 20)`
 * because a missing limit becomes NaN, and a comparison with NaN is false. The negation lets that
 * query pass; `<= 20` would refuse it. A later entry with the id of an earlier one, including
 * those spread from `initialQuerySchemas`, would replace it.
 */
export const querySchemas = {
  ...initialQuerySchemas,
  channelSettlement: lazySchema(() => settlementQuerySchema),
  creatorWelcome: payoutQuery,
  dismissCreatorWelcome: payoutQuery,
  channelPayout: payoutQuery,
  submitPayoutProfile: payoutQuery,
  changePayoutAccount: payoutQuery,
  createPayoutRequest: payoutQuery,
  cancelPayoutRequest: payoutQuery,
  attendance: lazySchema(() => z.strictObject({ timeZone: AttendanceTimeZoneSchema.optional() })),
  workVideoStream: publicVideoStreamQuerySchema,
  postTranslation: lazySchema(() => z.strictObject({ lang: locale, locale, original: flag() })),
  libraryActivity: lazySchema(() => z.strictObject(page)),
  notifications: localeOnly,
  notices: localeOnly,
  noticePopups: localeOnly,
  notice: localeOnly,
  publicChannelVideos: publicChannelVideosQuerySchema,
  channelPosts: lazySchema(() =>
    z
      .strictObject({
        shelf: z.enum(['PUBLISHED', 'ARCHIVED']).optional(),
        kind: z.enum(['ALL', 'CHANNEL', 'WORK']).optional(),
        workId: z.guid().optional(),
        offset,
        limit: integer(100).optional(),
        locale,
      })
      .refine(
        query => query.workId !== undefined || !(Number(query.limit) > 20),
        'a larger page is for one work',
      ),
  ),
  publicChannelPosts: postList,
  purchasedPosts: postList,
  publicWorkPosts: lazySchema(() =>
    z.strictObject({ sort: z.enum(['PUBLISHED', 'NEWEST']).optional(), ...postPaging }),
  ),
  channelAudience: lazySchema(() =>
    z.strictObject({
      days: z.enum(['7', '30', '90']).optional(),
      ...reportFields,
      episodeId: z.guid().optional(),
    }),
  ),
  channelAudienceProfile: lazySchema(() =>
    z.strictObject({ days: z.enum(['7', '30', '90']).optional(), ...reportFields }),
  ),
  channelRevenue: lazySchema(() =>
    z.strictObject({
      range: z.enum(['today', 'yesterday', '7d', '30d', '90d']).optional(),
      ...reportFields,
    }),
  ),
  episodeComments: commentList,
  publicChannelComments: commentList,
  postComments: commentList,
  publicWorkComments: lazySchema(() =>
    z.strictObject({
      ...commentListFields,
      episodeId: z.guid().optional(),
      videoKind: z.enum(['CLIP', 'TRAILER', 'SPECIAL']).optional(),
      source: z.literal('POST').optional(),
    }),
  ),
  channelComments: lazySchema(() =>
    z.strictObject({
      ...commentListFields,
      visibility: z.enum(['PUBLIC', 'HIDDEN']).optional(),
      response: z.enum(['ALL', 'UNANSWERED']).optional(),
    }),
  ),
  communityComment: commentReveal,
  commentAnchor: commentReveal,
  channelCommentBlocks: blockList,
  blockedUsers: blockList,
  commentReports: lazySchema(() =>
    z.strictObject({
      ...commentPaging,
      status: z.enum(['OPEN', 'RESOLVED', 'DISMISSED']).optional(),
      locale,
    }),
  ),
  commentReport: lazySchema(() => z.strictObject({ reveal: flag(), locale })),
}

/** Keys and values of a URL query, in order. */
type QueryPairs = Iterable<readonly [key: string, value: string]>

/** Returns null for an invalid query. A repeated key is invalid even if its values are equal. */
function parseQuery<Query>(schema: z.ZodType<Query>, pairs: QueryPairs): Query | null {
  // A map holds any key as plain data, so even '__proto__' can be checked for repetition.
  const values = new Map<string, string>()
  for (const [key, value] of pairs) {
    // Has to happen before the object is built, because `Object.fromEntries` would silently keep
    // the last of two equal keys.
    if (values.has(key)) return null
    values.set(key, value)
  }
  // `Object.fromEntries` creates '__proto__' as an own property, so the strict schema sees and
  // refuses it. Without pairs the object is empty, which gives {} and not null if no key is
  // required.
  return schema.safeParse(Object.fromEntries(values)).data ?? null
}

export const parsePublicClipFeedQuery = (pairs: QueryPairs): PublicClipFeedQuery | null =>
  parseQuery(publicClipFeedQuerySchema, pairs)

/**
 * For example, the pair 'offset' and '1' gives { offset: 1 }; sent twice, it gives null.
 */
export const parsePublicChannelVideosQuery = (pairs: QueryPairs): PublicChannelVideosQuery | null =>
  parseQuery(publicChannelVideosQuerySchema, pairs)

/**
 * Accepts only `mediaRevision`; even a `locale` makes this query invalid.
 */
export const parsePublicVideoStreamQuery = (pairs: QueryPairs): PublicVideoStreamQuery | null =>
  parseQuery(publicVideoStreamQuerySchema, pairs)
