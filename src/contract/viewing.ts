import { z } from 'zod'
import { lazySchema } from './lazySchema'

/** A client feature: the app tells the service that it speaks this contract. */
export const PROGRESS_SYNC_FEATURE = 'progress-sync-v1'

/** One write of the viewer's position in an episode. Sent again, it keeps its `writeId`. */
export const progressSyncInput = lazySchema(() =>
  z.strictObject({
    seconds: z.number().min(0).max(86_400),
    /** The revision of the stored progress that this write builds on. */
    baseRevision: z.int().min(0).max(2_147_483_647),
    writeId: z.guid(),
    mediaVersionId: z.guid(),
    expectedUserId: z.string().min(1).max(128),
    /** "replay" comes from the journal that the phone keeps. */
    kind: z.enum(['live', 'replay']),
  }),
)
export type ProgressSyncInput = z.infer<typeof progressSyncInput>

export const ProgressSyncResultSchema = lazySchema(() =>
  z.object({
    status: z.enum(['saved', 'conflict', 'ignored', 'media_changed']),
    seconds: z.int().min(0),
    revision: z.int().min(0),
    mediaVersionId: z.string().nullable(),
    writeId: z.guid(),
  }),
)
export type ProgressSyncResult = z.infer<typeof ProgressSyncResultSchema>

export const recordViewInput = lazySchema(() =>
  z.strictObject({
    targetKind: z.enum(['EPISODE', 'CLIP']),
    targetId: z.guid(),
    /** Counts one viewer once: the account's id, or a guest's key kept on the device. */
    viewerKey: z.string().min(8).max(200),
    client: z.enum(['WEB', 'IOS', 'ANDROID']).optional(),
  }),
)
export type RecordViewInput = z.infer<typeof recordViewInput>
