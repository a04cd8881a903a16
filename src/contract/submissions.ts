import { z } from 'zod'
import { AssetKindSchema, LocaleSchema, ReleaseSurfaceSchema, SubmissionStatusSchema } from './envelope'
import { lazySchema } from './lazySchema'

const assetStatus = () => z.enum(['UPLOADED', 'PROCESSING', 'READY', 'FAILED'])

/** A file uploaded for a submission. */
export const AssetSummarySchema = lazySchema(() =>
  z.object({
    id: z.string(),
    kind: AssetKindSchema,
    status: assetStatus(),
    displayName: z.string(),
    checksum: z.string(),
  }),
)
export type AssetSummary = z.infer<typeof AssetSummarySchema>

export const EpisodeManifestItemSchema = lazySchema(() =>
  z.object({
    number: z.number(),
    title: z.string(),
    videoAssetId: z.string().nullable(),
    subtitleAssetIds: z.array(z.string()),
    /** The rights document that covers the episode. */
    rightsReference: z.string(),
  }),
)
export type EpisodeManifestItem = z.infer<typeof EpisodeManifestItemSchema>

/** A work that a creator submits for review. */
export const SubmissionSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    title: z.string(),
    creatorName: z.string(),
    synopsis: z.string(),
    status: SubmissionStatusSchema,
    /** Written by the reviewer. `notes` are the creator's. */
    reviewNotes: z.string(),
    notes: z.string(),
    sourceLanguage: LocaleSchema.nullable(),
    submittedById: z.string(),
    /** True when the creator submits the work for another rights holder. */
    onBehalfOf: z.boolean(),
    rightsHolder: z.string(),
    releaseSurface: ReleaseSurfaceSchema,
    sourceReference: z.string(),
    episodeManifest: z.array(EpisodeManifestItemSchema),
    assets: z.array(AssetSummarySchema),
    createdAt: z.string(),
    updatedAt: z.string(),
  }),
)
export type Submission = z.infer<typeof SubmissionSchema>

/** The fields of a submission that the creator fills in. */
export const SubmissionInputSchema = lazySchema(() =>
  SubmissionSchema.pick({
    onBehalfOf: true,
    rightsHolder: true,
    episodeManifest: true,
    title: true,
    creatorName: true,
    synopsis: true,
    releaseSurface: true,
    sourceReference: true,
    notes: true,
  }).extend({ sourceLanguage: LocaleSchema.nullish() }),
)
export type SubmissionInput = z.infer<typeof SubmissionInputSchema>
