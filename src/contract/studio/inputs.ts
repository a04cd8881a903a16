/*
 * Gathers the input schemas of the studio's operations under short names and defines the list
 * queries and the worker handoff. The asset and job queries exist in two forms: a wire form, where
 * the values are URL text and may be left out, and a parsed form with a required numeric `limit`.
 * Both forms share their maximum page sizes, and both asset forms use the same rule for lookups by
 * id, so they can't drift apart on these points. The handoff part pairs a worker's input with the
 * receipt that it gets back.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioAssetAvailabilitySchema, StudioAssetKindSchema } from './assets'
import { StudioCursorSchema, StudioSha256Schema, areDistinct, integerTextUpTo } from './values'
import { StudioProviderRequestIdSchema } from './workerTasks'

// Short names for the input schemas of the studio's operations

export { StudioMeasuredMediaMetadataSchema as studioTaskOutputMetadata } from './assets'
export {
  StudioAdminAllowancePlanInputSchema as studioAdminAllowancePlanInput,
  StudioAdminAllowanceStopInputSchema as studioAdminAllowanceStopInput,
  StudioAdminDevelopmentGrantInputSchema as studioAdminDevelopmentGrantInput,
  StudioAdminRevokeInputSchema as studioAdminRevokeInput,
  StudioAdminSupportGrantInputSchema as studioAdminSupportGrantInput,
} from './creditGrants'
export { StudioSaveDraftInputSchema as studioSaveDraftInput } from './drafts'
export {
  StudioCreateHandoffInputSchema as studioCreateHandoffInput,
  StudioDeleteJobsInputSchema as studioDeleteJobsInput,
  StudioEmptyInputSchema as studioEmptyInput,
  StudioFavoriteInputSchema as studioFavoriteInput,
  StudioRetryArchiveBodySchema as studioRetryArchiveInput,
} from './jobs'
export {
  StudioQuoteInputSchema as studioQuoteInput,
  StudioSubmitInputSchema as studioSubmitInput,
} from './quotes'
/**
 * Exported from the local import rather than with `export … from`, because the handoff input below
 * also uses it.
 */
export { StudioSha256Schema }
export {
  StudioProgressInputSchema as studioProgressInput,
  StudioTaskCompleteInputSchema as studioTaskCompleteInput,
  StudioTaskFailInputSchema as studioTaskFailInput,
  StudioTaskLeaseInputSchema as studioTaskLeaseInput,
  StudioWorkerClaimInputSchema as studioWorkerClaimInput,
} from './workerTasks'

// Queries for assets and jobs, after they have been parsed from the URL

const assetIds = lazySchema(() =>
  z
    .array(z.string().regex(/^[\da-f]{8}-[\da-f]{4}-[1-5][\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/))
    .min(1)
    .max(50)
    .refine(areDistinct, { error: 'Asset ids must be distinct.' }),
)

/**
 * The fields are `unknown` because the lookup rule tests only whether they are present. That lets
 * the parsed query and the wire query be passed to the same function.
 */
type AssetLookup = { kind?: unknown; availability?: unknown; cursor?: unknown }

/**
 * A query for certain `ids` has to return all these assets in one page. So the query can't have filters, and
 * its `limit` can't be below the number of ids.
 */
const isWholeLookup = (ids: readonly string[] | undefined, limit: number, filters: AssetLookup) =>
  ids === undefined ||
  (filters.kind === undefined &&
    filters.availability === undefined &&
    filters.cursor === undefined &&
    ids.length <= limit)

const PARTIAL_LOOKUP_ERROR = 'Asset lookup cannot be filtered or truncated.'

/**
 * Also stands in for a missing `limit` when a wire query is checked. It therefore must not fall
 * below the 50 ids that a lookup may list, or a full list without a `limit` would be refused.
 */
const ASSETS_MAX = 50
const JOBS_MAX = 30

/**
 * The lookup rule compares several fields, so it sits on the whole object. With 50 ids, a `limit`
 * of 50 passes and 49 fails; without ids, filters and any `limit` from 1 to 50 are accepted.
 */
export const studioAssetQuery = lazySchema(() =>
  z
    .strictObject({
      ids: assetIds.optional(),
      kind: StudioAssetKindSchema.optional(),
      availability: StudioAssetAvailabilitySchema.optional(),
      limit: z.int().min(1).max(ASSETS_MAX),
      cursor: StudioCursorSchema.optional(),
    })
    .refine(query => isWholeLookup(query.ids, query.limit, query), { error: PARTIAL_LOOKUP_ERROR }),
)
export type StudioAssetQuery = z.infer<typeof studioAssetQuery>

/**
 * Shared by both forms of the job query, so a new filter is accepted in the URL and after parsing
 * alike.
 */
const jobFilter = () => z.enum(['ALL', 'FAVORITES', 'UPSCALE'])

/**
 * Unlike the wire form, `filter` and `limit` are required here. The code that turns the URL into
 * this query has to supply them when the caller leaves them out.
 */
export const studioJobQuery = lazySchema(() =>
  z.strictObject({
    filter: jobFilter(),
    limit: z.int().min(1).max(JOBS_MAX),
    cursor: StudioCursorSchema.optional(),
  }),
)
export type StudioJobQuery = z.infer<typeof studioJobQuery>

// Queries for assets and jobs as they are written in a URL, where every value is text

export const studioAssetQueryWire = lazySchema(() =>
  z
    .strictObject({
      ids: z
        .string()
        .max(1849)
        .refine(ids => assetIds.safeParse(ids.split(',')).success, { error: 'Invalid asset ids.' })
        .optional()
        .describe(
          'Comma-separated 1–50 distinct lowercase UUID v1–v5 asset IDs. Cannot combine with kind, availability or cursor; limit must cover every ID. Missing and out-of-scope assets are omitted.',
        ),
      kind: StudioAssetKindSchema.optional(),
      availability: StudioAssetAvailabilitySchema.optional(),
      limit: integerTextUpTo(ASSETS_MAX).optional(),
      cursor: StudioCursorSchema.optional(),
    })
    .refine(query => isWholeLookup(query.ids?.split(','), Number(query.limit ?? ASSETS_MAX), query), {
      error: PARTIAL_LOOKUP_ERROR,
    }),
)
export type StudioAssetQueryWire = z.infer<typeof studioAssetQueryWire>

export const studioJobQueryWire = lazySchema(() =>
  z.strictObject({
    filter: jobFilter().optional(),
    limit: integerTextUpTo(JOBS_MAX).optional(),
    cursor: StudioCursorSchema.optional(),
  }),
)
export type StudioJobQueryWire = z.infer<typeof studioJobQueryWire>

/**
 * Extending the job query keeps its strictness, so `page=1` is still refused. `known` is the one
 * key added.
 */
export const studioJobRefreshQueryWire = lazySchema(() => {
  // Exact text comparison is enough to find repeats, because the pattern for `known` admits
  // lowercase letters only.
  const jobIds = z.array(z.guid()).refine(areDistinct)
  // The pattern limits the list to 100 entries, one plus up to 99 more after commas, and refuses
  // spaces and trailing commas. It checks only length and characters, so 36 hyphens would match;
  // the refinement then requires real GUIDs without repeats.
  return studioJobQueryWire.extend({
    /** Ids of the jobs that the caller already has. For these, the service may return only the status. */
    known: z
      .string()
      .regex(/^[\da-f-]{36}(?:,[\da-f-]{36}){0,99}$/)
      .refine(known => jobIds.safeParse(known.split(',')).success)
      .optional(),
  })
})
export type StudioJobRefreshQueryWire = z.infer<typeof studioJobRefreshQueryWire>

/**
 * The flag is either absent or exactly "1". Values such as "0" or "true" are errors, not another
 * way to say no.
 */
export const studioFileQueryWire = lazySchema(() => z.strictObject({ download: z.literal('1').optional() }))
export type StudioFileQueryWire = z.infer<typeof studioFileQueryWire>

/**
 * Has its own maximum of 100 per page, higher than the limits for assets and jobs.
 */
export const studioCreditLedgerQueryWire = lazySchema(() =>
  z.strictObject({ limit: integerTextUpTo(100).optional(), cursor: StudioCursorSchema.optional() }),
)
export type StudioCreditLedgerQueryWire = z.infer<typeof studioCreditLedgerQueryWire>

// A worker that shuts down returns its unfinished task

export const studioWorkerHandoffCapability = lazySchema(() =>
  z.strictObject({
    version: z.literal(1),
    role: z.enum(['GENERATION', 'MEDIA']),
    environmentId: z.string().min(1).max(128),
  }),
)
export type StudioWorkerHandoffCapability = z.infer<typeof studioWorkerHandoffCapability>

/**
 * `assets` may be empty, and `providerRequestId` must be sent as null when there is none. `z.guid`
 * accepts both letter cases, so the ids are lowercased for the comparison; otherwise one asset
 * could be listed twice in different case. The parsed ids keep the case in which they were sent.
 */
export const studioWorkerHandoffInput = lazySchema(() =>
  z.strictObject({
    leaseToken: z.guid(),
    handoffId: z.guid(),
    reason: z.literal('SHUTDOWN'),
    providerRequestId: StudioProviderRequestIdSchema.nullable(),
    assets: z
      .array(z.strictObject({ assetId: z.guid(), contentHash: StudioSha256Schema }))
      .max(100)
      .refine(assets => areDistinct(assets.map(asset => asset.assetId.toLowerCase())), {
        error: 'Distinct assets required.',
      }),
  }),
)
export type StudioWorkerHandoffInput = z.infer<typeof studioWorkerHandoffInput>

/**
 * The ranges alone would let 3 and 1 through, so the refinement also requires a difference of
 * exactly one: 3 becomes 2, and 1 becomes 0. `createdAt` has to be in UTC with a final Z; by
 * default Zod refuses an offset such as +02:00.
 */
export const studioWorkerHandoffReceipt = lazySchema(() =>
  z
    .strictObject({
      handoffId: z.guid(),
      outcome: z.literal('REQUEUED'),
      /**
       * How often the task had been given to a worker. The interrupted attempt is subtracted in `afterCount`.
       */
      beforeCount: z.int().min(1).max(5),
      afterCount: z.int().min(0).max(4),
      createdAt: z.iso.datetime(),
    })
    .refine(({ beforeCount, afterCount }) => afterCount === beforeCount - 1, {
      error: 'One delivery refund required.',
    }),
)
export type StudioWorkerHandoffReceipt = z.infer<typeof studioWorkerHandoffReceipt>
