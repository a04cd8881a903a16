import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioAssetKindSchema } from './assets'
import {
  StudioCapabilitySnapshotSchema,
  StudioContinuationSchema,
  StudioGenerateSettingsSchema,
  StudioReferencesSchema,
  StudioRetainedNotesSchema,
  StudioUpscaleSettingsSchema,
  StudioUpscaleSourceSchema,
} from './drafts'
import {
  StudioIdSchema,
  StudioLongTextSchema,
  StudioSha256Schema,
  isNonemptyRange,
  millisecondRange,
} from './values'
import { StudioWorkflowDraftSchema, StudioWorkflowShotSchema } from './workflowDrafts'

// Schemas that link a generated video to the workflow draft it was made from

/** A reference file for a generated video, with an instruction on how to use the file. */
export const StudioOrderedReferenceBindingSchema = lazySchema(() =>
  z.strictObject({
    bindingId: StudioIdSchema,
    assetId: StudioIdSchema,
    contentHash: StudioSha256Schema,
    kind: StudioAssetKindSchema,
    slot: z.string().min(1).max(16),
    name: z.string().min(1).max(256),
    subjectId: StudioIdSchema.nullable(),
    instructionVersionId: StudioIdSchema,
    instruction: StudioLongTextSchema,
  }),
)
export type StudioOrderedReferenceBinding = z.infer<typeof StudioOrderedReferenceBindingSchema>

/** Maps each range of the compiled prompt to the part of the draft that it comes from. */
export const StudioSourceMapSchema = lazySchema(() =>
  z
    .array(
      z
        .strictObject({ path: z.string().min(1).max(256), start: z.int().min(0), end: z.int().min(0) })
        .refine(({ start, end }) => end >= start, { error: 'Source ranges must not be reversed.' }),
    )
    .max(16_000),
)
export type StudioSourceMap = z.infer<typeof StudioSourceMapSchema>

const sourceVideo = {
  sourceSceneGenerationId: StudioIdSchema,
  sourceJobId: StudioIdSchema,
  sourceAssetId: StudioIdSchema,
  sourceContentHash: StudioSha256Schema,
}

export const StudioVideoOperationSchema = lazySchema(() => {
  const operation = z.strictObject({
    source: z.strictObject(sourceVideo),
    instructions: StudioLongTextSchema.regex(/\S/),
  })
  return z.discriminatedUnion('kind', [
    operation.extend({ kind: z.literal('EXTEND'), direction: z.enum(['FORWARD', 'BACKWARD']) }),
    operation.extend({ kind: z.literal('PROMPT_EDIT') }),
  ])
})
export type StudioVideoOperation = z.infer<typeof StudioVideoOperationSchema>

export const StudioWorkflowGenerationMetadataSchema = lazySchema(() => {
  const metadata = z.strictObject({
    projectId: StudioIdSchema,
    sceneId: StudioIdSchema,
    generationIntentId: StudioIdSchema,
    sourceDraftRevision: z.int().min(0),
    authoringMode: z.enum(['FREE', 'SHOTS', 'CINEMA']),
    compilerVersion: z.enum(['studio.workflow-compiler.v1', 'studio.workflow-compiler.v2']),
    payloadHash: StudioSha256Schema,
    orderedReferenceBindings: z.array(StudioOrderedReferenceBindingSchema).max(200),
    sourceMap: StudioSourceMapSchema,
    capabilitySnapshot: StudioCapabilitySnapshotSchema,
    sourceDraft: StudioWorkflowDraftSchema,
    take: z.strictObject({ index: z.int().min(2).max(3), count: z.int().min(2).max(3) }).optional(),
  })
  const replacementTarget = z
    .strictObject({
      ...sourceVideo,
      basedOnTakeId: StudioIdSchema,
      ...millisecondRange,
      timebase: z.literal('1/1000'),
      context: StudioLongTextSchema,
    })
    .refine(isNonemptyRange, { error: 'Replacement target must be a nonempty confirmed range.' })
  return z.discriminatedUnion('purpose', [
    metadata.extend({
      purpose: z.literal('WHOLE_SCENE'),
      videoOperation: StudioVideoOperationSchema.optional(),
    }),
    metadata.extend({
      purpose: z.literal('REPLACEMENT_SHOT'),
      shotId: StudioIdSchema,
      replacementShot: StudioWorkflowShotSchema.optional(),
      target: replacementTarget,
    }),
  ])
})
export type StudioWorkflowGenerationMetadata = z.infer<typeof StudioWorkflowGenerationMetadataSchema>

export const StudioGenerateRequestSchema = lazySchema(() => {
  const references = z.strictObject({ mode: z.literal('REFERENCES'), references: StudioReferencesSchema })
  const firstLast = z.strictObject({
    mode: z.literal('FIRST_LAST'),
    firstAssetId: StudioIdSchema,
    lastAssetId: StudioIdSchema.nullable(),
  })
  const version1 = z.strictObject({
    schemaVersion: z.literal('studio.execution-request.v1'),
    kind: z.literal('GENERATE'),
    routeId: StudioIdSchema,
    promptBody: StudioLongTextSchema,
    retainedNotes: StudioRetainedNotesSchema.optional(),
    settings: StudioGenerateSettingsSchema,
  })
  // Version 2 requests are compiled from a workflow draft.
  const version2 = z.strictObject({
    schemaVersion: z.literal('studio.execution-request.v2'),
    kind: z.literal('GENERATE'),
    routeId: StudioIdSchema,
    promptBody: StudioLongTextSchema,
    settings: StudioGenerateSettingsSchema,
    continuation: z.null(),
    workflow: StudioWorkflowGenerationMetadataSchema,
  })
  return z.union([
    version1.extend({ input: references, continuation: StudioContinuationSchema.nullable() }),
    version1.extend({ input: firstLast, continuation: z.null() }),
    version2.extend({ input: references }),
    version2.extend({ input: firstLast }),
  ])
})
export type StudioGenerateRequest = z.infer<typeof StudioGenerateRequestSchema>

export const StudioUpscaleRequestSchema = lazySchema(() =>
  z
    .strictObject({
      schemaVersion: z.literal('studio.execution-request.v1'),
      kind: z.literal('UPSCALE'),
      routeId: StudioIdSchema,
      sourceAssetId: StudioIdSchema,
      sourceJobId: StudioIdSchema.nullable(),
      /** The exact file to upscale. Paid upscale routes require it. */
      source: StudioUpscaleSourceSchema.optional(),
      settings: StudioUpscaleSettingsSchema,
    })
    .refine(
      ({ source, sourceAssetId, sourceJobId }) =>
        source === undefined ||
        (source.assetId === sourceAssetId &&
          sourceJobId === (source.kind === 'GENERATED' ? source.jobId : null)),
      { error: 'Typed source pointers must agree.' },
    ),
)
export type StudioUpscaleRequest = z.infer<typeof StudioUpscaleRequestSchema>

export const StudioRequestSnapshotSchema = lazySchema(() =>
  z.union([...StudioGenerateRequestSchema.options, StudioUpscaleRequestSchema]),
)
export type StudioRequestSnapshot = z.infer<typeof StudioRequestSnapshotSchema>

/** The paid upscale route whose jobs have a `topazTransform`. */
export const TOPAZ_ROUTE_ID = 'studio.route.kie.topaz-video-upscale.v1'
