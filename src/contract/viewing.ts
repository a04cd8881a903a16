import { z } from 'zod'
import { lazySchema } from './lazySchema'

/** Sent in the client features header when the app sends its progress as `progressSyncInput`. */
export const PROGRESS_SYNC_FEATURE = 'progress-sync-v1'

/** One update of the viewer's position in an episode. A retry has the same `writeId`. */
export const progressSyncInput = lazySchema(() =>
  z.strictObject({
    seconds: z.number().min(0).max(86_400),
    /** The revision of the stored progress that the app knew when it made this update. */
    baseRevision: z.int().min(0).max(2_147_483_647),
    writeId: z.guid(),
    mediaVersionId: z.guid(),
    expectedUserId: z.string().min(1).max(128),
    /**
     * "live" is sent during playback. "replay" is sent later, from the positions that the phone has stored.
     */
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
    /**
     * Identifies the viewer, so that each is counted once: the account's id, or a key that is stored on a
     * guest's device.
     */
    viewerKey: z.string().min(8).max(200),
    client: z.enum(['WEB', 'IOS', 'ANDROID']).optional(),
  }),
)
export type RecordViewInput = z.infer<typeof recordViewInput>
