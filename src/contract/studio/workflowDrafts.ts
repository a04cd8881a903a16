/*
 * Checks the shape of a scene's workflow draft and derives the matching TypeScript types by
 * inference. Small schemas for names, offsets and settings build up into direction fields, blocks
 * and shots, and these into one draft per authoring mode, which `StudioWorkflowDraftSchema` joins
 * under a version tag. Rules that span several fields, such as unique IDs or offsets within a
 * text, sit in `refine` calls at the level where the compared values first meet. The objects
 * declared here are strict, so a key that a schema doesn't list makes the whole parse fail instead
 * of being dropped.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import {
  StudioCinemaDirectionSchema,
  StudioCinemaFilmSchema,
  StudioCinemaLightSchema,
  StudioCinemaMovementsSchema,
  StudioCinemaPaletteSchema,
} from './cinema'
import { StudioContinuationSchema, StudioGenerateSettingsSchema, StudioRetainedNotesSchema } from './drafts'
import { StudioIdSchema, StudioLongTextSchema, StudioSha256Schema, areDistinct } from './values'

/** A revision, a position in a list or an offset in a text. */
export const StudioCounterSchema = lazySchema(() => z.int().min(0))

export const StudioNameSchema = lazySchema(() => z.string().min(1).max(256))

/**
 * The trim is only a test and doesn't change the value: '   ' passes `StudioNameSchema` with
 * length 3 but is refused here, while ' Ann ' passes and keeps its spaces. A NUL character
 * anywhere also refuses the name.
 */
export const StudioCleanNameSchema = lazySchema(() =>
  StudioNameSchema.refine(name => name.trim() !== '' && !name.includes('\0')),
)

export const StudioLibraryKindSchema = lazySchema(() => z.enum(['CHARACTER', 'LOCATION', 'PROP', 'OTHER']))
export type StudioLibraryKind = z.infer<typeof StudioLibraryKindSchema>

/**
 * Limits the length of the list and the form of each ID. Repeated IDs pass, and so does an empty
 * list.
 */
const ids = (max: number) => z.array(StudioIdSchema).max(max)

export const StudioWorkflowSubjectsSchema = lazySchema(() =>
  z
    .array(
      z.strictObject({
        subjectId: StudioIdSchema,
        name: StudioNameSchema,
        description: StudioLongTextSchema,
        kind: StudioLibraryKindSchema.optional(),
      }),
    )
    .max(200),
)

/**
 * Accepts any duration from 1 to 120 seconds, because a scene may be shorter or longer than a single
 * generated video.
 */
export const StudioWorkflowVideoSettingsSchema = lazySchema(() =>
  StudioGenerateSettingsSchema.extend({ durationSeconds: z.int().min(1).max(120) }),
)
export type StudioWorkflowVideoSettings = z.infer<typeof StudioWorkflowVideoSettingsSchema>

/**
 * Both binding IDs must be present as keys in either input mode, but each may be null. The schema
 * doesn't tie them to `inputMode`, so 'FIRST_LAST' with two nulls still parses.
 */
export const StudioWorkflowRouteSettingsSchema = lazySchema(() =>
  z.strictObject({
    routeId: StudioIdSchema,
    inputMode: z.enum(['REFERENCES', 'FIRST_LAST']),
    settings: StudioWorkflowVideoSettingsSchema,
    firstBindingId: StudioIdSchema.nullable(),
    lastBindingId: StudioIdSchema.nullable(),
  }),
)
export type StudioWorkflowRouteSettings = z.infer<typeof StudioWorkflowRouteSettingsSchema>

export const StudioWorkflowFormatSchema = lazySchema(() =>
  z.strictObject({
    medium: z.enum(['LIVE_ACTION', 'ANIMATION_3D', 'ANIMATION_2D']).optional(),
    speed: z.enum(['NORMAL', 'SLOW']).optional(),
  }),
)
export type StudioWorkflowFormat = z.infer<typeof StudioWorkflowFormatSchema>

// Directions are written instructions for a scene. Their marks and tokens refer to parts of the text by
// UTF-16 offsets.

const isForwardRange = ({ start, end }: { start: number; end: number }) => end >= start

/**
 * Start is inclusive of 0 and the range may be empty: 4 to 4 passes, 4 to 3 is refused. A mark
 * alone can't know the text it points into, so the upper bound is checked in
 * `StudioWorkflowDirectionFieldSchema`.
 */
export const StudioDirectionMarkSchema = lazySchema(() =>
  z
    .strictObject({
      tagId: StudioIdSchema,
      key: StudioIdSchema.optional(),
      start: StudioCounterSchema,
      end: StudioCounterSchema,
    })
    .refine(isForwardRange, { error: 'Direction range must not be reversed.' }),
)
export type StudioDirectionMark = z.infer<typeof StudioDirectionMarkSchema>

export const StudioDirectionTokenSchema = lazySchema(() =>
  z
    .strictObject({
      key: StudioIdSchema,
      label: StudioNameSchema,
      start: StudioCounterSchema,
      end: StudioCounterSchema,
    })
    .refine(isForwardRange, { error: 'Token range must not be reversed.' }),
)
export type StudioDirectionToken = z.infer<typeof StudioDirectionTokenSchema>

export const StudioWorkflowDirectionFieldSchema = lazySchema(() => {
  // Shared by the field and its cached states. Calling `optional()` below returns a new schema, so
  // `tokens` stays required inside `tagState`.
  const tokens = z.array(StudioDirectionTokenSchema).max(200)
  // A cached state holds its own text and tokens. Those tokens get the order check of their
  // schema, but the bound in the `refine` below reads just the marks and tokens of the field
  // itself.
  const tagState = z.strictObject({
    text: StudioLongTextSchema,
    tokens,
    offset: StudioCounterSchema,
    remainingText: StudioLongTextSchema,
    leadingNewline: z.boolean(),
    trailingNewline: z.boolean(),
  })
  // Checking `end` is enough to keep the whole range inside the text, because `start` is never
  // greater than `end`. For the text 'Slow pan', with length 8, a mark from 5 to 8 passes and one
  // that ends at 9 is refused. Whoever shortens `text` must therefore move or drop the marks and
  // tokens beyond its new end before saving.
  return z
    .strictObject({
      text: StudioLongTextSchema,
      marks: z.array(StudioDirectionMarkSchema).max(100),
      tagCache: z.record(StudioIdSchema, StudioLongTextSchema),
      tokens: tokens.optional(),
      tagStateCache: z.record(StudioIdSchema, tagState).optional(),
    })
    .refine(field => [...field.marks, ...(field.tokens ?? [])].every(({ end }) => end <= field.text.length), {
      error: 'Direction marks use UTF-16 offsets in the current text.',
    })
})
export type StudioWorkflowDirectionField = z.infer<typeof StudioWorkflowDirectionFieldSchema>

export const StudioWorkflowBlockSchema = lazySchema(() => {
  // Fractions are allowed, and both 0 and 120 are valid.
  const second = z.number().min(0).max(120)
  return z.strictObject({
    blockId: StudioIdSchema,
    type: z.enum(['action', 'dialogue', 'sound', 'music']),
    text: StudioLongTextSchema,
    speakerId: StudioIdSchema.nullish(),
    performance: StudioLongTextSchema.optional(),
    connection: StudioLongTextSchema.optional(),
    scope: z.enum(['context', 'shot']).optional(),
    timing: z.strictObject({ start: second, end: second }).optional(),
    visibility: z.enum(['onscreen', 'partial', 'offscreen']).optional(),
  })
})
export type StudioWorkflowBlock = z.infer<typeof StudioWorkflowBlockSchema>

/**
 * The title may be empty, unlike a `StudioNameSchema` name, but the planned duration must be above
 * 0: 0.5 passes, 0 doesn't. Block IDs are compared within this shot only, so two shots can each
 * have a block with the same ID. Code that looks up a block across a draft needs the shot ID too.
 */
export const StudioWorkflowShotSchema = lazySchema(() =>
  z
    .strictObject({
      shotId: StudioIdSchema,
      title: z.string().max(256),
      plannedDurationSeconds: z.number().positive().max(120),
      blocks: z.array(StudioWorkflowBlockSchema).max(200),
      referenceBindingIds: ids(200),
      subjectIds: ids(200),
      continuity: StudioLongTextSchema.optional(),
      extraDirection: StudioLongTextSchema.optional(),
      transition: z
        .strictObject({
          cutAt: StudioLongTextSchema.optional(),
          carry: StudioLongTextSchema.optional(),
          change: StudioLongTextSchema.optional(),
        })
        .optional(),
      direction: z.strictObject({
        frame: StudioWorkflowDirectionFieldSchema,
        angle: StudioWorkflowDirectionFieldSchema,
        camera: StudioWorkflowDirectionFieldSchema,
      }),
    })
    .refine(({ blocks }) => areDistinct(blocks.map(block => block.blockId)), {
      error: 'Block IDs must be unique within a shot.',
    }),
)
export type StudioWorkflowShot = z.infer<typeof StudioWorkflowShotSchema>

/** A reference file for a scene, with an instruction on how to use the file. */
export const StudioSceneReferenceBindingSchema = lazySchema(() =>
  z.strictObject({
    bindingId: StudioIdSchema,
    assetId: StudioIdSchema,
    contentHash: StudioSha256Schema,
    name: StudioNameSchema,
    subjectId: StudioIdSchema.nullable(),
    instructionVersionId: StudioIdSchema,
    instruction: StudioLongTextSchema,
    sourceKind: z.enum(['LIBRARY', 'SCENE_LOCAL', 'PROJECT_RESULT']),
    libraryBindingId: StudioIdSchema.nullable(),
    scopeShotIds: ids(24).optional(),
  }),
)
export type StudioSceneReferenceBinding = z.infer<typeof StudioSceneReferenceBindingSchema>

// The draft of a scene has a part for each authoring mode: free, cinema and shots

const referenceBindings = () => z.array(StudioSceneReferenceBindingSchema).max(2000)

/**
 * `continuation` may be missing or null, whereas `episodeId` must be present, even if null.
 * `referenceBindingIds` holds up to 200 IDs and `referenceBindings` up to 2000 full records;
 * parsing doesn't compare the two lists.
 */
export const StudioWorkflowFreeDraftSchema = lazySchema(() =>
  z.strictObject({
    continuation: StudioContinuationSchema.nullish(),
    retainedNotes: StudioRetainedNotesSchema.optional(),
    promptBody: StudioLongTextSchema,
    referenceBindingIds: ids(200),
    referenceBindings: referenceBindings(),
    referenceNote: StudioLongTextSchema.optional(),
    subjects: StudioWorkflowSubjectsSchema.optional(),
    settings: StudioWorkflowRouteSettingsSchema,
    episodeId: StudioIdSchema.nullable(),
  }),
)
export type StudioWorkflowFreeDraft = z.infer<typeof StudioWorkflowFreeDraftSchema>

/**
 * Builds on the free draft, so a change to a field there also changes this draft. The added fields
 * are optional, which means that a valid free draft is also a valid cinema draft.
 */
export const StudioWorkflowCinemaDraftSchema = lazySchema(() =>
  StudioWorkflowFreeDraftSchema.extend({
    direction: StudioCinemaDirectionSchema.optional(),
    format: StudioWorkflowFormatSchema.optional(),
    film: StudioCinemaFilmSchema.optional(),
    movements: StudioCinemaMovementsSchema.optional(),
    palette: StudioCinemaPaletteSchema.optional(),
    lights: z.array(StudioCinemaLightSchema).max(8).optional(),
  }),
)
export type StudioWorkflowCinemaDraft = z.infer<typeof StudioWorkflowCinemaDraftSchema>

/**
 * Reference IDs occur at two levels here: each shot must have its own list, and the draft may have
 * one as well. `extraCharacters` can be empty but can't be left out. The shot list may be empty
 * too; its limit of 24 matches the limit on `scopeShotIds` in a reference binding.
 */
export const StudioWorkflowShotsDraftSchema = lazySchema(() =>
  z.strictObject({
    continuation: StudioContinuationSchema.nullish(),
    retainedNotes: StudioRetainedNotesSchema.optional(),
    shots: z.array(StudioWorkflowShotSchema).max(24),
    referenceBindings: referenceBindings(),
    referenceBindingIds: ids(200).optional(),
    referenceNote: StudioLongTextSchema.optional(),
    scene: z
      .strictObject({
        common: StudioLongTextSchema.optional(),
        startState: StudioLongTextSchema.optional(),
        cameraRules: StudioLongTextSchema.optional(),
        look: StudioLongTextSchema.optional(),
        soundBed: StudioLongTextSchema.optional(),
      })
      .optional(),
    format: StudioWorkflowFormatSchema.optional(),
    subjects: StudioWorkflowSubjectsSchema.optional(),
    extraCharacters: z
      .array(
        z.strictObject({
          characterId: StudioIdSchema,
          name: StudioNameSchema,
          description: StudioLongTextSchema,
        }),
      )
      .max(50),
    settings: StudioWorkflowRouteSettingsSchema,
    episodeId: StudioIdSchema.nullable(),
  }),
)
export type StudioWorkflowShotsDraft = z.infer<typeof StudioWorkflowShotsDraftSchema>

/**
 * The free and shots parts are required whatever the active mode is, so a draft can hold work for
 * several modes at once. A cinema part that is present is validated even when the mode is 'FREE'.
 * Shot IDs must be unique across the draft, a check that has to sit at this level or in the shots
 * draft, since a single shot can't see its siblings.
 */
export const StudioWorkflowDraftSchema = lazySchema(() =>
  z
    .strictObject({
      schemaVersion: z.literal('studio.workflow-draft.v1'),
      activeAuthoringMode: z.enum(['FREE', 'SHOTS', 'CINEMA']),
      free: StudioWorkflowFreeDraftSchema,
      cinema: StudioWorkflowCinemaDraftSchema.optional(),
      shots: StudioWorkflowShotsDraftSchema,
    })
    .refine(({ shots }) => areDistinct(shots.shots.map(shot => shot.shotId)), {
      error: 'Shot IDs must be unique.',
    })
    // The service has this message in Korean only. It says that the cinema mode needs a cinema draft.
    .refine(({ activeAuthoringMode, cinema }) => activeAuthoringMode !== 'CINEMA' || cinema !== undefined, {
      error: '시네마 작성 방식에는 시네마 초안이 필요합니다.',
    }),
)
export type StudioWorkflowDraft = z.infer<typeof StudioWorkflowDraftSchema>
