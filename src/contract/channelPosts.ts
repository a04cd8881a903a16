import { z } from 'zod'
import { guestKeySchema, writtenTextSchema } from './communityInputs'
import { TextLanguageSchema } from './languages'
import { lazySchema } from './lazySchema'

export const CHANNEL_POST_MAX_LENGTH = 2000
export const CHANNEL_POST_TITLE_MAX_LENGTH = 120
export const CHANNEL_POST_BODY_HTML_MAX_LENGTH = 50_000
export const CHANNEL_POST_COIN_PRICE_MAX = 10_000

/** Maximum number of posts on one page of a list. */
export const CHANNEL_POST_PAGE_SIZE = 20
/** Maximum number of posts on one page, in lists that contain only the posts of one work. */
export const WORK_POST_PAGE_SIZE = 100

const postTitle = () => writtenTextSchema(0, CHANNEL_POST_TITLE_MAX_LENGTH)
const richBody = () => z.string().min(1).max(CHANNEL_POST_BODY_HTML_MAX_LENGTH)
const coinPrice = () => z.int().min(0).max(CHANNEL_POST_COIN_PRICE_MAX).default(0)

/** The cover image: a path on the service's own site, or an https URL. */
const cover = () =>
  z
    .string()
    .trim()
    .max(2048)
    .regex(/^(?:\/(?!\/)|https:\/\/)\S+$/)

const hasWorkOfEpisode = ({ workId, episodeId }: { workId?: string | null; episodeId?: string | null }) =>
  episodeId == null || workId != null

/**
 * A new post has plain text (`body`) or formatted text (`bodyHtml`). Forms show only the first broken rule,
 * so the order of the rules matters.
 */
export const createChannelPostInput = lazySchema(() =>
  z
    .strictObject({
      body: writtenTextSchema(1, CHANNEL_POST_MAX_LENGTH).optional(),
      idempotencyKey: z.guid(),
      title: postTitle().optional(),
      sourceLanguage: TextLanguageSchema.optional(),
      bodyHtml: richBody().optional(),
      coverImageUrl: cover().nullish(),
      workId: z.guid().nullish(),
      episodeId: z.guid().nullish(),
      coinPrice: coinPrice(),
      adult: z.boolean().default(false),
      spoiler: z.boolean().default(false),
      draft: z.boolean().default(false),
    })
    .refine(
      ({ draft, body, bodyHtml, workId }) =>
        !draft || (bodyHtml !== undefined && workId != null && body === undefined),
      { error: 'a draft is a work post with a rich body' },
    )
    .refine(({ body, bodyHtml }) => body !== undefined || bodyHtml !== undefined, {
      error: 'body or bodyHtml',
    })
    .refine(
      ({ draft, title, bodyHtml, workId, episodeId }) =>
        draft || title !== undefined || (bodyHtml === undefined && workId == null && episodeId == null),
      { error: 'a titled post needs a title' },
    )
    .refine(({ draft, title }) => draft || title !== '', { error: 'only a draft has an empty title' })
    .refine(hasWorkOfEpisode, { error: 'an episode post names its work' }),
)
export type CreateChannelPostInput = z.input<typeof createChannelPostInput>

/** Replaces the whole post: a cover, work, episode or price that is left out is cleared. */
export const editChannelPostInput = lazySchema(() =>
  z
    .strictObject({
      title: postTitle(),
      sourceLanguage: TextLanguageSchema.optional(),
      bodyHtml: richBody(),
      coverImageUrl: cover().nullable().default(null),
      workId: z.guid().nullable().default(null),
      episodeId: z.guid().nullable().default(null),
      coinPrice: coinPrice(),
      adult: z.boolean().default(false),
      spoiler: z.boolean().default(false),
      draft: z.boolean().optional(),
    })
    .refine(hasWorkOfEpisode, { error: 'an episode post names its work' })
    .refine(({ draft, title }) => draft !== false || title !== '', {
      error: 'a published post needs a title',
    }),
)
export type EditChannelPostInput = z.input<typeof editChannelPostInput>

export const channelPostStateInput = lazySchema(() =>
  z
    .strictObject({
      archived: z.boolean().optional(),
      visible: z.boolean().optional(),
    })
    .refine(({ archived, visible }) => archived !== undefined || visible !== undefined, {
      error: 'archived or visible',
    }),
)
export type ChannelPostStateInput = z.infer<typeof channelPostStateInput>

/** The new order of the posts about an episode or, if `episodeId` is null, about the work as a whole. */
export const workPostOrderInput = lazySchema(() =>
  z
    .strictObject({
      episodeId: z.guid().nullable(),
      postIds: z.array(z.guid()).min(1).max(WORK_POST_PAGE_SIZE),
    })
    .refine(({ postIds }) => new Set(postIds).size === postIds.length, { error: 'each post once' }),
)
export type WorkPostOrderInput = z.infer<typeof workPostOrderInput>

export const purchaseChannelPostInput = lazySchema(() =>
  z.strictObject({
    idempotencyKey: z.guid(),
    /** The price that the viewer saw and agreed to. */
    expectedCoins: z.int().min(1).max(CHANNEL_POST_COIN_PRICE_MAX),
  }),
)
export type PurchaseChannelPostInput = z.infer<typeof purchaseChannelPostInput>

export const postTranslationReadInput = lazySchema(() =>
  z.strictObject({
    language: TextLanguageSchema,
    viewerKey: guestKeySchema().optional(),
    enabled: z.boolean().default(true),
  }),
)
export type PostTranslationReadInput = z.input<typeof postTranslationReadInput>

export const postTranslationPreferenceInput = lazySchema(() => z.strictObject({ enabled: z.boolean() }))
export type PostTranslationPreferenceInput = z.infer<typeof postTranslationPreferenceInput>

/* Queries for lists of posts, with numbers already parsed from the URL's text. */

const pageLimit = (max: number) => z.int().min(1).max(max).default(CHANNEL_POST_PAGE_SIZE)

export const publicChannelPostQuery = lazySchema(() =>
  z.strictObject({
    offset: z.int().min(0).max(100_000).default(0),
    limit: pageLimit(CHANNEL_POST_PAGE_SIZE),
  }),
)
export type PublicChannelPostQuery = z.input<typeof publicChannelPostQuery>
export const purchasedPostQuery = publicChannelPostQuery

export const channelPostQuery = lazySchema(() =>
  publicChannelPostQuery
    .extend({
      limit: pageLimit(WORK_POST_PAGE_SIZE),
      shelf: z.enum(['PUBLISHED', 'ARCHIVED']).default('PUBLISHED'),
      kind: z.enum(['ALL', 'CHANNEL', 'WORK']).default('ALL'),
      workId: z.guid().optional(),
    })
    .refine(({ workId, limit }) => workId !== undefined || limit <= CHANNEL_POST_PAGE_SIZE, {
      error: 'a larger page is for one work',
    }),
)
export type ChannelPostQuery = z.input<typeof channelPostQuery>

export const publicWorkPostQuery = lazySchema(() =>
  publicChannelPostQuery.extend({ sort: z.enum(['PUBLISHED', 'NEWEST']).default('PUBLISHED') }),
)
export type PublicWorkPostQuery = z.input<typeof publicWorkPostQuery>
