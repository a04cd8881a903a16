/*
 * Describes the records of the production workflow and the state that bundles them for one project
 * and scene. Ids link the records: a scene belongs to a project, a shot to a scene and a take to a
 * shot, while a composition picks ranges of takes and an assembly manifest copies such picks for
 * rendering. The smaller schemas are nested in the larger ones, so a stricter rule on a record
 * also makes a whole state with an offending record fail. Whether an id refers to an existing
 * record isn't checked here.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import {
  StudioDecimalIntegerSchema,
  StudioIdSchema,
  StudioLongTextSchema,
  StudioSha256Schema,
  StudioTimestampSchema,
  isNonemptyRange,
  millisecondRange,
} from './values'
import {
  StudioCounterSchema,
  StudioLibraryKindSchema,
  StudioNameSchema,
  StudioWorkflowDraftSchema,
} from './workflowDrafts'

// Projects, their library and their scenes

export const StudioProjectSchema = lazySchema(() =>
  z.strictObject({
    projectId: StudioIdSchema,
    title: StudioNameSchema,
    season: z.string().max(128).nullable(),
    isDefault: z.boolean(),
    createdAt: StudioTimestampSchema,
    updatedAt: StudioTimestampSchema,
  }),
)
/**
 * `season` must be present even when there is none; null says so, and a missing key is refused.
 */
export type StudioProject = z.infer<typeof StudioProjectSchema>

export const StudioEpisodeSchema = lazySchema(() =>
  z.strictObject({
    episodeId: StudioIdSchema,
    projectId: StudioIdSchema,
    number: z.int().min(1).max(1_000_000),
    title: z.string().max(256).nullable(),
  }),
)
export type StudioEpisode = z.infer<typeof StudioEpisodeSchema>

/**
 * `coverBindingId` may be missing, null or an id, so readers have to handle both undefined and
 * null.
 */
export const StudioLibraryGroupSchema = lazySchema(() =>
  z.strictObject({
    groupId: StudioIdSchema,
    name: StudioNameSchema,
    coverBindingId: StudioIdSchema.nullish(),
    kind: StudioLibraryKindSchema,
  }),
)
export type StudioLibraryGroup = z.infer<typeof StudioLibraryGroupSchema>

/**
 * An asset is tied to a project here, with its own name and instruction. `groupId` and `subjectId`
 * are null when the binding has no group or subject. The instruction may be empty and holds at
 * most 20,000 characters.
 */
export const StudioLibraryBindingSchema = lazySchema(() =>
  z.strictObject({
    bindingId: StudioIdSchema,
    projectId: StudioIdSchema,
    groupId: StudioIdSchema.nullable(),
    subjectId: StudioIdSchema.nullable(),
    assetId: StudioIdSchema,
    contentHash: StudioSha256Schema,
    name: StudioNameSchema,
    originalName: StudioNameSchema.nullish(),
    instructionVersionId: StudioIdSchema,
    instruction: StudioLongTextSchema,
    revision: StudioCounterSchema,
    createdAt: StudioTimestampSchema,
    updatedAt: StudioTimestampSchema,
  }),
)
export type StudioLibraryBinding = z.infer<typeof StudioLibraryBindingSchema>

/**
 * The draft and the composition have separate revision counters, so a change to one can be told
 * from a change to the other. `compositionRevision` has the same schema as the revision in a
 * manifest, which allows a direct comparison of the two.
 */
export const StudioSceneSchema = lazySchema(() =>
  z.strictObject({
    sceneId: StudioIdSchema,
    projectId: StudioIdSchema,
    title: StudioNameSchema,
    draftRevision: StudioCounterSchema,
    compositionRevision: StudioCounterSchema,
    selectedAssemblyRevisionId: StudioIdSchema.nullable(),
    createdAt: StudioTimestampSchema,
    updatedAt: StudioTimestampSchema,
  }),
)
export type StudioScene = z.infer<typeof StudioSceneSchema>

// Shots, their takes and how a scene is composed of them

export const StudioShotSchema = lazySchema(() =>
  z.strictObject({
    shotId: StudioIdSchema,
    sceneId: StudioIdSchema,
    title: StudioNameSchema,
    position: StudioCounterSchema,
  }),
)
export type StudioShot = z.infer<typeof StudioShotSchema>

/**
 * The shared range fields check the format of each position but not their order. A take from '500'
 * to '500' therefore passes here, while a composition item with the same range is refused.
 */
export const StudioShotTakeSchema = lazySchema(() =>
  z.strictObject({
    takeId: StudioIdSchema,
    shotId: StudioIdSchema,
    sourceSceneGenerationId: StudioIdSchema,
    kind: z.enum(['ORIGINAL_RANGE', 'REPLACEMENT']),
    assetId: StudioIdSchema,
    contentHash: StudioSha256Schema,
    jobId: StudioIdSchema,
    basedOnTakeId: StudioIdSchema.nullable(),
    ...millisecondRange,
    timebase: z.literal('1/1000'),
    createdAt: StudioTimestampSchema,
  }),
)
/**
 * Positions are text in this type, so convert them with BigInt before comparing: as strings, '9'
 * sorts after '10'.
 */
export type StudioShotTake = z.infer<typeof StudioShotTakeSchema>

/** A generated video of the whole scene, which is then cut into shots. */
export const StudioSourceGenerationSchema = lazySchema(() =>
  z.strictObject({
    sourceSceneGenerationId: StudioIdSchema,
    sceneId: StudioIdSchema,
    jobId: StudioIdSchema,
    assetId: StudioIdSchema,
    contentHash: StudioSha256Schema,
    durationMilliseconds: StudioDecimalIntegerSchema,
    hasAudio: z.boolean(),
    createdAt: StudioTimestampSchema,
  }),
)
/**
 * The duration follows the general format for decimal integers, without the 24-hour limit of the
 * media duration schema.
 */
export type StudioSourceGeneration = z.infer<typeof StudioSourceGenerationSchema>

/**
 * Spreading `millisecondRange` brings in two separate fields and no rule that relates them, so the
 * refinement must be repeated on each object that needs it. '0' to '1' passes and '0' to '0'
 * fails. Malformed positions make `isNonemptyRange` return false before BigInt could throw on
 * them.
 */
export const StudioCompositionItemSchema = lazySchema(() =>
  z
    .strictObject({ shotId: StudioIdSchema, takeId: StudioIdSchema, ...millisecondRange })
    .refine(isNonemptyRange, { error: 'A composition range must be nonempty.' }),
)
export type StudioCompositionItem = z.infer<typeof StudioCompositionItemSchema>

/**
 * A composition may be empty, but a manifest needs at least one item, so an empty composition
 * can't be assembled. Both stop at 24 items, and these limits should change together: a longer
 * composition would not fit into a manifest.
 */
export const StudioCompositionSchema = lazySchema(() =>
  z.strictObject({
    revision: StudioCounterSchema,
    items: z.array(StudioCompositionItemSchema).max(24),
    createdAt: StudioTimestampSchema,
  }),
)
export type StudioComposition = z.infer<typeof StudioCompositionSchema>

// An assembly renders one revision of a composition as a single file

export const StudioAssemblyOutputSchema = lazySchema(() =>
  z.strictObject({
    aspectRatio: z.enum(['9:16', '16:9']),
    width: z.int().min(1).max(1920),
    height: z.int().min(1).max(1920),
    frameRate: z.literal('30'),
    requireAudio: z.boolean(),
    container: z.literal('MP4'),
  }),
)
/**
 * Both sides may reach 1920, which admits 1080 by 1920 as well as 1920 by 1080. The schema doesn't
 * compare them with `aspectRatio`. `frameRate` is the text '30'; the number 30 is refused.
 */
export type StudioAssemblyOutput = z.infer<typeof StudioAssemblyOutputSchema>

/**
 * Compared with a composition item, each entry adds the asset and its content hash, so the file to
 * render is fixed without a look-up of the take.
 */
export const StudioAssemblyManifestSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.assembly-manifest.v1'),
    sceneId: StudioIdSchema,
    compositionRevision: StudioCounterSchema,
    items: z
      .array(
        z
          .strictObject({
            shotId: StudioIdSchema,
            takeId: StudioIdSchema,
            ...millisecondRange,
            assetId: StudioIdSchema,
            contentHash: StudioSha256Schema,
          })
          .refine(isNonemptyRange, { error: 'An assembly range must be nonempty.' }),
      )
      .min(1)
      .max(24),
    output: StudioAssemblyOutputSchema,
  }),
)
export type StudioAssemblyManifest = z.infer<typeof StudioAssemblyManifestSchema>

/**
 * `status` isn't linked to `resultAssetId` or `failureCode` here, so readers must allow for null
 * in both, whatever the status is.
 */
export const StudioAssemblyRevisionSchema = lazySchema(() =>
  z.strictObject({
    assemblyRevisionId: StudioIdSchema,
    sceneId: StudioIdSchema,
    compositionRevision: StudioCounterSchema,
    manifest: StudioAssemblyManifestSchema,
    manifestHash: StudioSha256Schema,
    status: z.enum(['PENDING', 'RUNNING', 'SUCCEEDED', 'FAILED', 'CANCELLED']),
    resultAssetId: StudioIdSchema.nullable(),
    failureCode: z.string().max(256).nullable(),
    createdAt: StudioTimestampSchema,
    updatedAt: StudioTimestampSchema,
  }),
)
export type StudioAssemblyRevision = z.infer<typeof StudioAssemblyRevisionSchema>

// The workflow's state for the selected project and scene. Most of the workflow's operations return it.

export const StudioWorkflowStateSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.workflow-state.v1'),
    workspaceId: StudioIdSchema,
    projectId: StudioIdSchema,
    projects: z.array(StudioProjectSchema).max(100),
    episodes: z.array(StudioEpisodeSchema).max(1000),
    groups: z.array(StudioLibraryGroupSchema).max(1000),
    library: z.array(StudioLibraryBindingSchema).max(2000),
    projectAssetIds: z.array(StudioIdSchema).max(10_000),
    projectJobIds: z.array(StudioIdSchema).max(10_000),
    scenes: z.array(StudioSceneSchema).max(1000),
    scene: StudioSceneSchema,
    draft: StudioWorkflowDraftSchema,
    shots: z.array(StudioShotSchema).max(1000),
    sources: z.array(StudioSourceGenerationSchema).max(1000),
    takes: z.array(StudioShotTakeSchema).max(10_000),
    composition: StudioCompositionSchema,
    assemblies: z.array(StudioAssemblyRevisionSchema).max(1000),
  }),
)
/**
 * `scene` is a whole record and can't be null, so a state without a selected scene is impossible,
 * even though the list `scenes` may be empty. One list above its limit makes the entire state fail
 * instead of being cut short.
 */
export type StudioWorkflowState = z.infer<typeof StudioWorkflowStateSchema>

/** The project and scene to load. If one is left out, the service chooses it. */
export const StudioWorkflowQuerySchema = lazySchema(() =>
  z.strictObject({ projectId: StudioIdSchema.optional(), sceneId: StudioIdSchema.optional() }),
)
/**
 * An empty object is a valid query. Null, an empty id and a misspelled key are refused rather than
 * treated as left out.
 */
export type StudioWorkflowQuery = z.infer<typeof StudioWorkflowQuerySchema>
