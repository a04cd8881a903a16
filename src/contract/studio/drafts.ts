/*
 * Describes what a user is preparing in the studio, what a model allows, and what a worker
 * measured after a Topaz upscale. The generation draft and the upscale draft form a union on
 * `kind`. The client saves one draft at a time, and the viewer state holds both together with the
 * workspace. The capability snapshot reuses the same option lists as the drafts, so a value added
 * to a list becomes valid in both. The draft schemas don't consult a snapshot, so its narrower
 * limits need a separate check.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import {
  StudioDecimalIntegerSchema,
  StudioIdSchema,
  StudioLeaseTokenSchema,
  StudioLongTextSchema,
  StudioSha256Schema,
  StudioTimestampSchema,
  integerTextUpTo,
  frameRateAsNumber,
} from './values'

/**
 * A function, like the helpers below it, so that each use builds its own schema inside the factory
 * that calls it. Revisions are whole numbers from 0.
 */
const revision = () => z.int().min(0)
const aspectRatio = () => z.enum(['9:16', '16:9'])
/**
 * Output sizes for generation only. Upscales have their own list in
 * `StudioUpscaleResolutionSchema`, and 1080P is the one value in both.
 */
const resolution = () => z.enum(['480P', '720P', '1080P'])
const container = () => z.literal('MP4')
/**
 * REFERENCES goes with the draft's `references` field and FIRST_LAST with `firstLast`. The
 * snapshot caps `inputModes` at 2, so a third mode needs a higher cap there.
 */
const inputMode = () => z.enum(['REFERENCES', 'FIRST_LAST'])

// Parts that drafts and requests share

export const StudioReferencesSchema = lazySchema(() =>
  z.strictObject({
    imageAssetIds: z.array(StudioIdSchema).max(30),
    videoAssetIds: z.array(StudioIdSchema).max(10),
    audioAssetIds: z.array(StudioIdSchema).max(10),
  }),
)
/**
 * All three lists are required, and an unused one is an empty array. The caps of 30, 10 and 10
 * hold for every model, whose own `referenceLimits` may be lower. Repeated IDs pass.
 */
export type StudioReferences = z.infer<typeof StudioReferencesSchema>

/**
 * Both keys must be present, but either may be null, so a draft can be saved before the user has
 * picked a frame.
 */
export const StudioFirstLastSchema = lazySchema(() =>
  z.strictObject({ firstAssetId: StudioIdSchema.nullable(), lastAssetId: StudioIdSchema.nullable() }),
)
export type StudioFirstLast = z.infer<typeof StudioFirstLastSchema>

/**
 * The generation draft may leave this field out, so readers must treat a missing list like an
 * empty one.
 */
export const StudioRetainedNotesSchema = lazySchema(() => z.array(StudioLongTextSchema).max(100))

/** Settings of a new video that continues from a frame of an earlier one. */
export const StudioContinuationSchema = lazySchema(() =>
  z.strictObject({
    sourceJobId: StudioIdSchema,
    sourceAssetId: StudioIdSchema,
    anchorAssetId: StudioIdSchema,
    frameTimeMilliseconds: StudioDecimalIntegerSchema,
    managedPrompt: StudioLongTextSchema,
    managedPromptEdited: z.boolean().optional(),
  }),
)
export type StudioContinuation = z.infer<typeof StudioContinuationSchema>

/**
 * Whole seconds from 4 to 30 inclusive: 4 and 30 pass, 4.5 and 31 fail. A model's
 * `generateSettings` may narrow this further.
 */
export const StudioGenerateSettingsSchema = lazySchema(() =>
  z.strictObject({
    durationSeconds: z.int().min(4).max(30),
    aspectRatio: aspectRatio(),
    outputAudio: z.boolean(),
    resolution: resolution(),
    container: container(),
  }),
)
export type StudioGenerateSettings = z.infer<typeof StudioGenerateSettingsSchema>

/**
 * The capability snapshot limits `tiers` to 3 entries, the number of values here. A new tier needs
 * that limit raised too. The same holds for the 3 scenarios and the 2 Topaz models.
 */
export const StudioUpscaleTierSchema = lazySchema(() => z.enum(['FAST', 'STANDARD', 'PRO']))
export type StudioUpscaleTier = z.infer<typeof StudioUpscaleTierSchema>

export const StudioUpscaleScenarioSchema = lazySchema(() => z.enum(['SHORT_DRAMA', 'AIGC', 'GENERAL']))
export type StudioUpscaleScenario = z.infer<typeof StudioUpscaleScenarioSchema>

export const StudioTopazModelSchema = lazySchema(() => z.enum(['IRIS', 'PROTEUS']))
export type StudioTopazModel = z.infer<typeof StudioTopazModelSchema>

export const StudioUpscaleResolutionSchema = lazySchema(() => z.enum(['1080P', '2K', '4K']))
export type StudioUpscaleResolution = z.infer<typeof StudioUpscaleResolutionSchema>

/**
 * `tier`, `scenario` and `topazModel` are independent of each other here: any combination passes.
 * An unused one is left out, as null fails.
 */
export const StudioUpscaleSettingsSchema = lazySchema(() =>
  z.strictObject({
    targetResolution: StudioUpscaleResolutionSchema,
    container: container(),
    tier: StudioUpscaleTierSchema.optional(),
    scenario: StudioUpscaleScenarioSchema.optional(),
    topazModel: StudioTopazModelSchema.optional(),
  }),
)
export type StudioUpscaleSettings = z.infer<typeof StudioUpscaleSettingsSchema>

/** `references` and `firstLast` are both stored, although `mode` uses only one of them. */
export const StudioGenerationDraftSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.generation-draft.v1'),
    kind: z.literal('GENERATE'),
    revision: revision(),
    routeId: StudioIdSchema,
    promptBody: StudioLongTextSchema,
    retainedNotes: StudioRetainedNotesSchema.optional(),
    mode: inputMode(),
    references: StudioReferencesSchema,
    firstLast: StudioFirstLastSchema,
    settings: StudioGenerateSettingsSchema,
    continuation: StudioContinuationSchema.nullable(),
    updatedAt: StudioTimestampSchema,
  }),
)
export type StudioGenerationDraft = z.infer<typeof StudioGenerationDraftSchema>

/** The video to upscale, and how it was created. */
export const StudioUpscaleSourceSchema = lazySchema(() => {
  // Builds the fields that the options have in common. The type parameter keeps `kind` a literal
  // such as 'GENERATED' in the inferred type. With a plain `string`, checking `kind` wouldn't tell
  // TypeScript which ID field is present.
  const source = <const Kind extends string>(kind: Kind) =>
    z.strictObject({ kind: z.literal(kind), assetId: StudioIdSchema, contentHash: StudioSha256Schema })
  // `kind` picks one option, and the value is checked against that alone. The objects stay strict
  // after `extend`, so a DEVICE_UPLOAD with a `jobId` fails, and so does a SHOT_TAKE without a
  // `takeId`.
  return z.discriminatedUnion('kind', [
    source('GENERATED').extend({ jobId: StudioIdSchema }),
    source('SHOT_TAKE').extend({ takeId: StudioIdSchema }),
    source('ASSEMBLY').extend({ assemblyRevisionId: StudioIdSchema }),
    source('DEVICE_UPLOAD'),
  ])
})
export type StudioUpscaleSource = z.infer<typeof StudioUpscaleSourceSchema>

/**
 * `sourceAssetId` and `sourceJobId` must be present, even if null, while `source` may be missing,
 * null or an object. The IDs aren't compared with those inside `source`.
 */
export const StudioUpscaleDraftSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.upscale-draft.v1'),
    kind: z.literal('UPSCALE'),
    revision: revision(),
    routeId: StudioIdSchema,
    sourceAssetId: StudioIdSchema.nullable(),
    sourceJobId: StudioIdSchema.nullable(),
    source: StudioUpscaleSourceSchema.nullish(),
    settings: StudioUpscaleSettingsSchema,
    updatedAt: StudioTimestampSchema,
  }),
)
export type StudioUpscaleDraft = z.infer<typeof StudioUpscaleDraftSchema>

/**
 * Every draft type added here needs its own literal `kind`, as the union chooses by that field.
 */
export const StudioDraftSchema = lazySchema(() =>
  z.discriminatedUnion('kind', [StudioGenerationDraftSchema, StudioUpscaleDraftSchema]),
)
export type StudioDraft = z.infer<typeof StudioDraftSchema>

/**
 * Takes a whole draft, including its `revision` and `updatedAt`, not just the changed fields.
 */
export const StudioSaveDraftInputSchema = lazySchema(() => z.strictObject({ draft: StudioDraftSchema }))
export type StudioSaveDraftInput = z.infer<typeof StudioSaveDraftInputSchema>

/**
 * Allows fractions such as 2.5, unlike the `z.int()` limits around it. It is used for the length
 * of input media, whereas the length of a generated video is a whole number of seconds.
 */
const atLeastZero = () => z.number().min(0)

/**
 * What a model can generate or upscale, with the limits of its settings. Limits that don't apply to the
 * `kind` are null.
 */
export const StudioCapabilitySnapshotSchema = lazySchema(() =>
  z.strictObject({
    nativeVideoOperations: z
      .strictObject({
        enabled: z.boolean(),
        operations: z.array(z.enum(['EXTEND', 'PROMPT_EDIT'])).max(2),
        extendDirections: z.array(z.enum(['FORWARD', 'BACKWARD'])).max(2),
      })
      .optional(),
    capabilitySpecId: StudioIdSchema,
    version: z.string().min(1).max(128),
    kind: z.enum(['GENERATE', 'UPSCALE']),
    /** Counted in UTF-16 code units, like the `length` of a string. */
    promptBodyMaxCodeUnits: z.int().min(1).max(1_000_000).nullable(),
    inputModes: z.array(inputMode()).max(2),
    referenceLimits: z
      .strictObject({ IMAGE: z.int().min(0), VIDEO: z.int().min(0), AUDIO: z.int().min(0) })
      .nullable(),
    inputDurationSeconds: z
      .strictObject({ min: atLeastZero(), max: atLeastZero(), maxPerKind: atLeastZero() })
      .nullable(),
    generateSettings: z
      .strictObject({
        durationSeconds: z.strictObject({ min: z.int().min(1), max: z.int().min(1) }),
        aspectRatios: z.array(aspectRatio()),
        outputAudio: z.array(z.boolean()),
        resolutions: z.array(resolution()),
        containers: z.array(container()),
      })
      .nullable(),
    upscaleSettings: z
      .strictObject({
        targets: z.array(StudioUpscaleResolutionSchema),
        containers: z.array(container()),
        tiers: z.array(StudioUpscaleTierSchema).max(3).optional(),
        scenarios: z.array(StudioUpscaleScenarioSchema).max(3).optional(),
        topazModels: z.array(StudioTopazModelSchema).max(2).optional(),
      })
      .nullable(),
  }),
)
/**
 * A limit that doesn't apply must be sent as null, since leaving it out fails. Only
 * `nativeVideoOperations` and the lists of tiers, scenarios and Topaz models may be absent. A
 * `min` isn't compared with its `max`.
 */
export type StudioCapabilitySnapshot = z.infer<typeof StudioCapabilitySnapshotSchema>

// What a worker reports about an upscale with Topaz

export const StudioProviderFrameRateSchema = lazySchema(() =>
  z
    .string()
    .regex(/^\d+(?:\/\d+)?$/)
    .refine(text => frameRateAsNumber(text) > 0 && frameRateAsNumber(text) <= 60),
)

/**
 * Slightly more than the 30 seconds that a source video may last, as the provider's result may be a little
 * longer.
 */
const PROVIDER_MILLISECONDS_MAX = 30_250

/**
 * Kept apart from the refined schema below because the Topaz snapshot takes its list of field
 * names from here with `keyof()`.
 */
const providerMeasuredMedia = lazySchema(() =>
  z.strictObject({
    widthPixels: z.int().min(2).max(4096),
    heightPixels: z.int().min(2).max(4096),
    durationMilliseconds: integerTextUpTo(PROVIDER_MILLISECONDS_MAX),
    frameRate: StudioProviderFrameRateSchema,
    hasAudio: z.boolean(),
    sampleRateHz: z.int().min(8000).max(192_000).nullable(),
    channelCount: z.int().min(1).max(8).nullable(),
  }),
)

/**
 * Sample rate and channel count must both be set with audio and both be null without it. With
 * `hasAudio` true, 48000 and 2 pass. With 48000 and null, the second comparison is false === true,
 * so the value fails.
 */
export const StudioProviderMeasuredMediaSchema = lazySchema(() =>
  providerMeasuredMedia.refine(
    ({ hasAudio, sampleRateHz, channelCount }) =>
      (sampleRateHz !== null) === hasAudio && (channelCount !== null) === hasAudio,
    { error: 'Audio facts must agree.' },
  ),
)
export type StudioProviderMeasuredMedia = z.infer<typeof StudioProviderMeasuredMediaSchema>

/**
 * With normalization 'NONE', the provider's file is the final file, so the two hashes and every
 * measured fact must match. The facts are compared with `===`, so the frame rates '30' and '30/1'
 * count as different, although they are equal as numbers. With 'LANCZOS_AFTER_TOPAZ' the first
 * condition is already true and nothing is compared. A fact added to `providerMeasuredMedia` is
 * compared automatically, but it must be a primitive, because equal objects would still differ by
 * reference.
 */
export const StudioTopazTransformSnapshotSchema = lazySchema(() =>
  z
    .strictObject({
      schemaVersion: z.literal('studio.topaz-transform.v1'),
      providerModel: z.literal('topaz/video-upscale'),
      factor: z.enum(['1', '2', '4']),
      sourceAssetId: StudioIdSchema,
      sourceContentHash: StudioSha256Schema,
      providerContentHash: StudioSha256Schema,
      finalContentHash: StudioSha256Schema,
      providerMeasured: StudioProviderMeasuredMediaSchema,
      finalMeasured: StudioProviderMeasuredMediaSchema,
      normalization: z.enum(['NONE', 'LANCZOS_AFTER_TOPAZ']),
    })
    .refine(
      ({ normalization, providerContentHash, finalContentHash, providerMeasured, finalMeasured }) =>
        normalization !== 'NONE' ||
        (providerContentHash === finalContentHash &&
          providerMeasuredMedia
            .keyof()
            .options.every(fact => providerMeasured[fact] === finalMeasured[fact])),
      { error: 'Unnormalized provider and final facts must be identical.' },
    ),
)
export type StudioTopazTransformSnapshot = z.infer<typeof StudioTopazTransformSnapshotSchema>

/**
 * The lease token sits beside the transform, so the snapshot itself doesn't contain it.
 */
export const StudioTopazTransformInputSchema = lazySchema(() =>
  z.strictObject({ leaseToken: StudioLeaseTokenSchema, transform: StudioTopazTransformSnapshotSchema }),
)
export type StudioTopazTransformInput = z.infer<typeof StudioTopazTransformInputSchema>

// The user's workspace and drafts. The service returns them when the workspace opens and after each saved
// draft.

export const PersonalWorkspaceSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.personal-workspace.v1'),
    workspaceId: StudioIdSchema,
    scope: z.literal('PERSONAL'),
    userId: StudioIdSchema,
    environmentId: StudioIdSchema,
    billingAccountId: StudioIdSchema.nullable(),
    teamPolicy: z.literal('DEFERRED'),
    createdAt: StudioTimestampSchema,
    updatedAt: StudioTimestampSchema,
  }),
)
/**
 * `billingAccountId` may be null, so readers must handle a workspace without a billing account.
 */
export type PersonalWorkspace = z.infer<typeof PersonalWorkspaceSchema>

/**
 * Both drafts are required whatever `activeView` says, so switching views needs no further draft.
 * LOGS has no draft of its own.
 */
export const StudioViewerStateSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.viewer-state.v1'),
    viewer: z.strictObject({ userId: StudioIdSchema, environmentId: StudioIdSchema }),
    workspace: PersonalWorkspaceSchema,
    activeView: z.enum(['GENERATE', 'LOGS', 'UPSCALE']),
    generationDraft: StudioGenerationDraftSchema,
    upscaleDraft: StudioUpscaleDraftSchema,
    catalogVersion: z.string().min(1).max(128),
  }),
)
export type StudioViewerState = z.infer<typeof StudioViewerStateSchema>
