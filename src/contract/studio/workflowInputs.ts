/*
 * Checks the inputs that change projects, scenes, libraries, takes and compositions, and pairs
 * them with response schemas in `workflowOperationSchemas`. Inputs that act on an existing scene
 * spread `sceneScope`, and several carry the revision that the caller last saw. Parsing checks
 * only that such a revision is a whole number from 0 up; comparing it with stored state is left to
 * the code that receives the input. In the table, creating or reading an assembly returns an
 * assembly revision and the other operations return the workflow state. `workflowState` and
 * `readAssembly` have no request schema there.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import {
  StudioIdSchema,
  StudioIdempotencyKeySchema,
  StudioLongTextSchema,
  isNonemptyRange,
  millisecondRange,
} from './values'
import {
  StudioAssemblyOutputSchema,
  StudioAssemblyRevisionSchema,
  StudioCompositionItemSchema,
  StudioWorkflowStateSchema,
} from './workflow'
import {
  StudioCleanNameSchema,
  StudioCounterSchema,
  StudioLibraryKindSchema,
  StudioNameSchema,
  StudioWorkflowDraftSchema,
} from './workflowDrafts'

/**
 * A plain set of fields, not a schema, so that it can be spread into `strictObject`. Both IDs are
 * required wherever it is spread, and a field added here becomes required in each of those inputs.
 */
const sceneScope = { projectId: StudioIdSchema, sceneId: StudioIdSchema }
/**
 * Accepts a missing season, null and an empty string, and parsing keeps them distinct. Code that
 * reads the value has to handle the three cases.
 */
const season = () => z.string().max(128).nullish()

// Projects, episodes and scenes

export const StudioCreateProjectInputSchema = lazySchema(() =>
  z.strictObject({ title: StudioNameSchema, season: season() }),
)
export type StudioCreateProjectInput = z.infer<typeof StudioCreateProjectInputSchema>

/**
 * The title is required here too, so a caller that changes only the season must send the current
 * title again.
 */
export const StudioUpdateProjectInputSchema = lazySchema(() =>
  z.strictObject({ projectId: StudioIdSchema, title: StudioNameSchema, season: season() }),
)
export type StudioUpdateProjectInput = z.infer<typeof StudioUpdateProjectInputSchema>

/** Creates a new episode when `episodeId` is absent. */
export const StudioUpsertEpisodeInputSchema = lazySchema(() =>
  z.strictObject({
    projectId: StudioIdSchema,
    episodeId: StudioIdSchema.optional(),
    number: z.int().min(1).max(1_000_000),
    title: z.string().max(256).nullish(),
  }),
)
/**
 * Parsing limits `number` to whole numbers from 1 to 1,000,000, which the inferred type can't
 * show: 0 and 1.5 are valid for the type but refused by the schema. The title may be missing, null
 * or empty.
 */
export type StudioUpsertEpisodeInput = z.infer<typeof StudioUpsertEpisodeInputSchema>

/**
 * There is no scene ID yet, so this input names the project alone instead of spreading
 * `sceneScope`.
 */
export const StudioCreateSceneInputSchema = lazySchema(() =>
  z.strictObject({ projectId: StudioIdSchema, title: StudioNameSchema }),
)
export type StudioCreateSceneInput = z.infer<typeof StudioCreateSceneInputSchema>

/**
 * Takes a complete draft, not a patch. The checks of the draft schema run as part of this one, so
 * a repeated shot ID or a 'CINEMA' mode without a cinema part refuses the whole request.
 */
export const StudioSaveWorkflowDraftInputSchema = lazySchema(() =>
  z.strictObject({
    ...sceneScope,
    expectedRevision: StudioCounterSchema,
    draft: StudioWorkflowDraftSchema,
  }),
)
export type StudioSaveWorkflowDraftInput = z.infer<typeof StudioSaveWorkflowDraftInputSchema>

// The library of a project

export const StudioUpsertLibraryBindingsInputSchema = lazySchema(() =>
  z.strictObject({
    projectId: StudioIdSchema,
    groups: z
      .array(
        z.strictObject({
          groupId: StudioIdSchema.optional(),
          name: StudioNameSchema,
          kind: StudioLibraryKindSchema,
        }),
      )
      .max(100)
      .optional(),
    bindings: z
      .array(
        z.strictObject({
          bindingId: StudioIdSchema.optional(),
          expectedRevision: StudioCounterSchema.optional(),
          groupId: StudioIdSchema.nullish(),
          subjectId: StudioIdSchema.nullish(),
          assetId: StudioIdSchema,
          name: StudioNameSchema,
          originalName: StudioCleanNameSchema.nullish(),
          instruction: StudioLongTextSchema,
        }),
      )
      .max(100)
      .optional(),
  }),
)
/**
 * Both lists are optional and hold at most 100 entries each, so a project ID alone is valid.
 * `groupId` and `subjectId` may be missing or null. `originalName` has the stricter rule of
 * `StudioCleanNameSchema`, while `name` may consist of spaces; in this type both look like
 * ordinary strings.
 */
export type StudioUpsertLibraryBindingsInput = z.infer<typeof StudioUpsertLibraryBindingsInputSchema>

/**
 * `bindingId` must be sent even when there is none: null is accepted, a missing key is refused.
 * This keeps a forgotten field from being read as a null cover.
 */
export const StudioSetLibraryCoverInputSchema = lazySchema(() =>
  z.strictObject({
    projectId: StudioIdSchema,
    groupId: StudioIdSchema,
    bindingId: StudioIdSchema.nullable(),
  }),
)
export type StudioSetLibraryCoverInput = z.infer<typeof StudioSetLibraryCoverInputSchema>

/**
 * `kind` selects the branch before the other fields are checked. A 'SOURCE' target must carry
 * `expectedRevision`, whereas a 'GROUP' target takes only its group ID and is refused if it also
 * has a `bindingId`, because each branch is strict.
 */
export const StudioDeleteLibraryInputSchema = lazySchema(() =>
  z.strictObject({
    projectId: StudioIdSchema,
    target: z.discriminatedUnion('kind', [
      z.strictObject({
        kind: z.literal('SOURCE'),
        bindingId: StudioIdSchema,
        expectedRevision: StudioCounterSchema,
      }),
      z.strictObject({ kind: z.literal('GROUP'), groupId: StudioIdSchema }),
    ]),
  }),
)
export type StudioDeleteLibraryInput = z.infer<typeof StudioDeleteLibraryInputSchema>

// Source videos, takes of shots, and the composition of a scene

export const StudioConfirmCutsInputSchema = lazySchema(() =>
  z.strictObject({
    ...sceneScope,
    sourceJobId: StudioIdSchema,
    assetId: StudioIdSchema,
    expectedCompositionRevision: StudioCounterSchema,
    cuts: z
      .array(
        z
          .strictObject({
            shotId: StudioIdSchema.optional(),
            title: z.string().max(256).optional(),
            ...millisecondRange,
          })
          .refine(isNonemptyRange, { error: 'A confirmed cut must be nonempty.' }),
      )
      .min(1)
      .max(24),
  }),
)
/**
 * The schema takes 1 to 24 cuts and refuses an empty range in any of them. A cut without `shotId`
 * is valid. Cuts are checked one at a time, so their order and any overlap between them are not
 * judged by parsing.
 */
export type StudioConfirmCutsInput = z.infer<typeof StudioConfirmCutsInputSchema>

export const StudioRegisterSourceInputSchema = lazySchema(() =>
  z.strictObject({ ...sceneScope, sourceJobId: StudioIdSchema, assetId: StudioIdSchema }),
)
export type StudioRegisterSourceInput = z.infer<typeof StudioRegisterSourceInputSchema>

/**
 * `basedOnTakeId` is required, so a take can't be registered through this input without naming an
 * earlier one.
 */
export const StudioRegisterTakeInputSchema = lazySchema(() =>
  z.strictObject({
    ...sceneScope,
    shotId: StudioIdSchema,
    jobId: StudioIdSchema,
    assetId: StudioIdSchema,
    basedOnTakeId: StudioIdSchema,
  }),
)
export type StudioRegisterTakeInput = z.infer<typeof StudioRegisterTakeInputSchema>

export const StudioAdoptTakeInputSchema = lazySchema(() =>
  z.strictObject({
    ...sceneScope,
    shotId: StudioIdSchema,
    takeId: StudioIdSchema,
    expectedCompositionRevision: StudioCounterSchema,
  }),
)
export type StudioAdoptTakeInput = z.infer<typeof StudioAdoptTakeInputSchema>

/**
 * The revision is called `expectedRevision` here, but `expectedCompositionRevision` in the inputs
 * for cuts, takes and assemblies. The names aren't interchangeable: a strict object refuses the
 * wrong one as an unknown key. At least one item is needed, so this input can't empty a
 * composition.
 */
export const StudioUpdateCompositionInputSchema = lazySchema(() =>
  z.strictObject({
    ...sceneScope,
    expectedRevision: StudioCounterSchema,
    items: z.array(StudioCompositionItemSchema).min(1).max(24),
  }),
)
export type StudioUpdateCompositionInput = z.infer<typeof StudioUpdateCompositionInputSchema>

/**
 * The revision and the idempotency key do different jobs. The first states which composition the
 * caller means; the second, by the usual convention, stays the same when the same request is sent
 * again and changes for a new one.
 */
export const StudioCreateAssemblyInputSchema = lazySchema(() =>
  z.strictObject({
    ...sceneScope,
    expectedCompositionRevision: StudioCounterSchema,
    idempotencyKey: StudioIdempotencyKeySchema,
    output: StudioAssemblyOutputSchema,
  }),
)
export type StudioCreateAssemblyInput = z.infer<typeof StudioCreateAssemblyInputSchema>

export const StudioAssemblyScopeInputSchema = lazySchema(() =>
  z.strictObject({ ...sceneScope, assemblyRevisionId: StudioIdSchema }),
)
export type StudioAssemblyScopeInput = z.infer<typeof StudioAssemblyScopeInputSchema>

/**
 * `StudioRestoreCompositionInputSchema` is this same schema object under another name, so a field
 * added for selecting an assembly is also demanded when restoring a composition.
 */
export const StudioSelectAssemblyInputSchema = lazySchema(() =>
  z.strictObject({
    ...sceneScope,
    assemblyRevisionId: StudioIdSchema,
    expectedCompositionRevision: StudioCounterSchema,
  }),
)
export type StudioSelectAssemblyInput = z.infer<typeof StudioSelectAssemblyInputSchema>

/** Input to restore the composition that an assembly was rendered from. */
export const StudioRestoreCompositionInputSchema = StudioSelectAssemblyInputSchema
export type StudioRestoreCompositionInput = StudioSelectAssemblyInput

/** Request and response schemas of the workflow's operations, by their short names. */
export const workflowOperationSchemas = {
  workflowState: { response: StudioWorkflowStateSchema },
  createProject: { request: StudioCreateProjectInputSchema, response: StudioWorkflowStateSchema },
  updateProject: { request: StudioUpdateProjectInputSchema, response: StudioWorkflowStateSchema },
  upsertEpisode: { request: StudioUpsertEpisodeInputSchema, response: StudioWorkflowStateSchema },
  createScene: { request: StudioCreateSceneInputSchema, response: StudioWorkflowStateSchema },
  saveWorkflowDraft: { request: StudioSaveWorkflowDraftInputSchema, response: StudioWorkflowStateSchema },
  setLibraryCover: { request: StudioSetLibraryCoverInputSchema, response: StudioWorkflowStateSchema },
  deleteLibraryItems: { request: StudioDeleteLibraryInputSchema, response: StudioWorkflowStateSchema },
  upsertLibraryBindings: {
    request: StudioUpsertLibraryBindingsInputSchema,
    response: StudioWorkflowStateSchema,
  },
  confirmCuts: { request: StudioConfirmCutsInputSchema, response: StudioWorkflowStateSchema },
  registerSourceScene: { request: StudioRegisterSourceInputSchema, response: StudioWorkflowStateSchema },
  registerReplacementTake: { request: StudioRegisterTakeInputSchema, response: StudioWorkflowStateSchema },
  adoptTake: { request: StudioAdoptTakeInputSchema, response: StudioWorkflowStateSchema },
  updateComposition: { request: StudioUpdateCompositionInputSchema, response: StudioWorkflowStateSchema },
  createAssembly: { request: StudioCreateAssemblyInputSchema, response: StudioAssemblyRevisionSchema },
  readAssembly: { response: StudioAssemblyRevisionSchema },
  selectAssembly: { request: StudioSelectAssemblyInputSchema, response: StudioWorkflowStateSchema },
  restoreComposition: { request: StudioRestoreCompositionInputSchema, response: StudioWorkflowStateSchema },
} as const
