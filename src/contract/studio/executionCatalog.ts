/*
 * Describes what the studio can run as a set of flat lists that refer to each other by id. A route
 * names an offering and a connection, and an offering names its model, so a reader follows the ids
 * from route to offering to model. The schemas check the shape of the records but not whether an
 * id exists in another list. The objects are strict, so an unknown key makes parsing fail instead
 * of being dropped. The types are inferred from the schemas and change with them.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioCapabilitySnapshotSchema } from './drafts'
import { StudioPricePhaseSchema } from './priceSnapshots'
import { MAKER_PRICE_MODE, StudioDevelopmentQuoteSchema } from './quotes'
import {
  BYTEPLUS_VOD_PRICE_MODE,
  BYTEPLUS_VOD_PRICE_VERSION,
  FAL_TOPAZ_PRICE_MODE,
  FAL_TOPAZ_PRICE_VERSION,
  TOPAZ_PRICE_MODE,
  TOPAZ_PRICE_VERSION,
} from './upscaleQuotes'
import { StudioIdSchema } from './values'

/**
 * Free text of 1 to 128 characters. No number format or order is imposed, so versions can be
 * compared for equality but not ranked on the strength of this check.
 */
const version = () => z.string().min(1).max(128)
const displayName = () => z.string().min(1).max(512)
/**
 * Shared by offerings, routes and the `candidateFor` list of a connection. A new value here widens
 * all three, and the limit of two entries in `candidateFor` would then need to grow as well.
 */
const runKind = () => z.enum(['GENERATE', 'UPSCALE'])
const status = () => z.enum(['ACTIVE', 'DISABLED'])
const access = () => z.enum(['NONE', 'REQUIRED'])

/**
 * `makerName` may be null but the key has to be present, because nullable is not the same as
 * optional in Zod.
 */
export const StudioCatalogModelSchema = lazySchema(() =>
  z.strictObject({
    modelId: StudioIdSchema,
    version: version(),
    displayName: displayName(),
    kind: z.enum(['DEVELOPMENT_SYNTHETIC_VIDEO', 'DEVELOPMENT_ORDINARY_UPSCALE', 'AI_VIDEO']),
    makerName: z.string().min(1).max(128).nullable(),
    networkAi: z.boolean(),
  }),
)
export type StudioCatalogModel = z.infer<typeof StudioCatalogModelSchema>

/** One thing that a model can be used for, such as upscaling a video. */
export const StudioCatalogOfferingSchema = lazySchema(() =>
  z.strictObject({
    offeringId: StudioIdSchema,
    version: version(),
    modelId: StudioIdSchema,
    capabilitySpecId: StudioIdSchema,
    kind: runKind(),
    status: status(),
    displayName: displayName(),
  }),
)
export type StudioCatalogOffering = z.infer<typeof StudioCatalogOfferingSchema>

/**
 * `candidateFor` may be empty, for a connection that is a candidate for neither kind of run.
 * `networkAccess` and `billingAccess` are separate fields, so one can be REQUIRED while the other
 * is NONE.
 */
export const StudioCatalogConnectionSchema = lazySchema(() =>
  z.strictObject({
    connectionId: StudioIdSchema,
    provider: z.enum([
      'DEVELOPMENT_LOCAL',
      'KIE',
      'BYTEPLUS',
      'BYTEPLUS_VOD',
      'FAL',
      'SUME',
      'TOKEN360',
      'GOOGLE',
      'AZURE',
    ]),
    status: status(),
    networkAccess: access(),
    billingAccess: access(),
    candidateFor: z.array(runKind()).max(2),
  }),
)
export type StudioCatalogConnection = z.infer<typeof StudioCatalogConnectionSchema>

export const StudioRoutePricingPolicySchema = lazySchema(() => {
  // These two fields are spread into the four priced shapes. The unpriced shape lacks them, and
  // because it is strict, a policy of kind UNPRICED_DEVELOPMENT that carries `quoteAuthority` is
  // refused.
  const recomputed = {
    quoteAuthority: z.literal('SERVER_RECOMPUTED_FROM_OWNED_STORED_ASSETS'),
    legacyQuoteSnapshot: z.literal('RECOVERY_ONLY'),
  }
  // The type parameters carry the exact strings into `z.literal`, so the inferred type ties a
  // price mode to its own policy version. With plain `string` parameters both would widen to
  // `string` and the pairing would be lost to callers.
  const passThrough = <const Mode extends string, const Version extends string>(
    priceMode: Mode,
    policyVersion: Version,
  ) =>
    z.strictObject({
      kind: z.literal('PROVIDER_USD_PASS_THROUGH_FIXED_QUOTE'),
      priceMode: z.literal(priceMode),
      policyVersion: z.literal(policyVersion),
      ...recomputed,
    })
  // This has to be a plain union. Three members share the same `kind`, and a Zod discriminated
  // union on `kind` needs a different value for each member.
  return z.union([
    passThrough(TOPAZ_PRICE_MODE, TOPAZ_PRICE_VERSION),
    passThrough(BYTEPLUS_VOD_PRICE_MODE, BYTEPLUS_VOD_PRICE_VERSION),
    passThrough(FAL_TOPAZ_PRICE_MODE, FAL_TOPAZ_PRICE_VERSION),
    z.strictObject({ kind: z.literal('UNPRICED_DEVELOPMENT'), customerChargeable: z.literal(false) }),
    z.strictObject({
      kind: z.literal('MAKER_LIST_FIXED_QUOTE'),
      priceMode: z.literal(MAKER_PRICE_MODE),
      ...recomputed,
    }),
  ])
})
/**
 * Checking `kind` narrows the type to one shape for the unpriced and maker list policies. The
 * pass-through kind still leaves three shapes, which differ only in `priceMode` and
 * `policyVersion`.
 */
export type StudioRoutePricingPolicy = z.infer<typeof StudioRoutePricingPolicySchema>

/** An offering combined with the provider connection that runs it. Requests refer to its `routeId`. */
export const StudioCatalogRouteSchema = lazySchema(() =>
  z.strictObject({
    routeId: StudioIdSchema,
    version: version(),
    offeringId: StudioIdSchema,
    connectionId: StudioIdSchema,
    capabilitySpecId: StudioIdSchema,
    kind: runKind(),
    status: status(),
    displayName: displayName(),
    deterministic: z.boolean(),
    environment: z.enum(['development', 'production']),
    pricingPolicy: StudioRoutePricingPolicySchema,
    /** Always the free development quote. The price of a paid job comes from the operation `studioQuote`. */
    quote: StudioDevelopmentQuoteSchema,
  }),
)
export type StudioCatalogRoute = z.infer<typeof StudioCatalogRouteSchema>

/**
 * The five lists are required but may be empty. `spicy` may be left out; if present, `state`
 * selects the shape: LOCKED needs one to three reasons, while AVAILABLE together with `reasons`
 * fails because that shape is strict.
 */
export const StudioExecutionCatalogSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.execution-catalog.v1'),
    version: version(),
    capabilities: z.array(StudioCapabilitySnapshotSchema),
    models: z.array(StudioCatalogModelSchema),
    offerings: z.array(StudioCatalogOfferingSchema),
    connections: z.array(StudioCatalogConnectionSchema),
    routes: z.array(StudioCatalogRouteSchema),
    priceMarkup: StudioPricePhaseSchema.optional(),
    spicy: z
      .discriminatedUnion('state', [
        z.strictObject({ state: z.literal('AVAILABLE') }),
        z.strictObject({
          state: z.literal('LOCKED'),
          reasons: z
            .array(z.enum(['TEAM_WORKSPACE', 'NOT_LISTED', 'VERIFICATION_REQUIRED']))
            .min(1)
            .max(3),
        }),
      ])
      .optional(),
  }),
)
export type StudioExecutionCatalog = z.infer<typeof StudioExecutionCatalogSchema>
