import { z } from 'zod'
import { AssetKindSchema } from './envelope'
import { lazySchema } from './lazySchema'

const assetStatus = () => z.enum(['UPLOADED', 'PROCESSING', 'READY', 'FAILED'])

/** A media file of a channel, a work or a profile, with the size and duration that the service measured. */
export const WorkAssetSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    kind: AssetKindSchema,
    status: assetStatus(),
    displayName: z.string(),
    errorCode: z.string().nullable(),
    width: z.number().nullable(),
    height: z.number().nullable(),
    durationSeconds: z.number().nullable(),
    hasAudio: z.boolean().nullable(),
    /** The asset that this one was made from. */
    sourceAssetId: z.string().nullable(),
    previewUrl: z.string().nullable(),
    previewSourceKind: z.enum(['MUX', 'DIRECT']).optional(),
  }),
)
export type WorkAsset = z.infer<typeof WorkAssetSchema>

/** An image of a work that staff took down. The takedown is in force until `resolvedAt` is set. */
export const ImageTakedownSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    place: z.enum(['POSTER', 'HERO', 'THUMBNAIL']),
    episodeId: z.string().nullable(),
    assetId: z.string(),
    note: z.string(),
    createdAt: z.string(),
    resolvedAt: z.string().nullable(),
  }),
)
export type ImageTakedown = z.infer<typeof ImageTakedownSchema>
