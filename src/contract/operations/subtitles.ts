/*
 * Declares the endpoints for subtitles, subtitle drafts and scripts, in parallel sets for episodes
 * and videos, and for asset files and resumable uploads. Query schemas defined here guard the
 * routes that restore, delete or discard a subtitle against acting on a version the caller has not
 * seen. An upload starts with initializeUpload under a work; the later calls use the session's own
 * id to sign parts and then complete or abort.
 */
import { z } from 'zod'
import { subtitleDraftInput, subtitlePublicationInput } from '../languages'
import { lazySchema } from '../lazySchema'
import { empty } from '../queries'
import {
  EpisodeScriptSchema,
  EpisodeSubtitleDraftSchema,
  EpisodeSubtitleSchema,
  VideoSubtitleDraftSchema,
  VideoSubtitleSchema,
  WorkSubtitlesSchema,
} from '../subtitles'
import {
  completeUploadInput,
  initializeUploadInput,
  signedUploadPartsSchema,
  signUploadPartsInput,
  uploadSessionSchema,
} from '../uploads'
import { listOf, nonJsonResponse } from './responseSchemas'
import { defineOperations } from './defineOperations'

/**
 * Lets the script reads answer null in place of a script, while the script uploads use the schema
 * that does not allow null.
 */
const scriptOrNull = lazySchema(() => EpisodeScriptSchema.nullable())
/**
 * Strict, so the restore routes can answer with `queued` and nothing else.
 */
const restoreResult = lazySchema(() => z.strictObject({ queued: z.boolean() }))
/**
 * Shared by the delete and the discard routes. It has one valid value, so a failure cannot be
 * expressed as `ok: false`.
 */
const removalResult = lazySchema(() => z.strictObject({ ok: z.literal(true) }))

/**
 * Query values arrive as text, so the string is converted before the number is checked: '7'
 * becomes 7, while '0', '-2', '1.5' and 'abc' (which becomes NaN) are rejected. It is a function,
 * called only inside the lazySchema callbacks below, so that loading the module builds no schema.
 */
const expectedVersion = () => z.string().transform(Number).pipe(z.int().positive())

/** The service restores or deletes a subtitle only if it is still the version that the caller last read. */
const versionGuard = lazySchema(() =>
  z
    .strictObject({ expectedVersion: expectedVersion().optional(), expectedSubtitleId: z.guid().optional() })
    .refine(guard => guard.expectedSubtitleId === undefined || guard.expectedVersion !== undefined),
)
/**
 * Here the version is mandatory, so the rule that versionGuard checks with `refine`, that a
 * subtitle id needs a version beside it, holds without a further check. `expectedVersion=3` alone
 * passes; an `expectedSubtitleId` alone fails.
 */
const requiredVersionGuard = lazySchema(() =>
  z.strictObject({ expectedVersion: expectedVersion(), expectedSubtitleId: z.guid().optional() }),
)
/**
 * Leaving `version` out is valid, and 'published' is the one value it can have. Any other value,
 * or another query key, is rejected instead of being ignored.
 */
const subtitleDraftQuery = lazySchema(() => z.strictObject({ version: z.literal('published').optional() }))
/** `at` is a percentage of the video's duration. */
const thumbnailQuery = lazySchema(() => z.strictObject({ at: z.enum(['20', '50', '80']) }))

/**
 * Several routes share a path and differ only in method: on `subtitles/:language`, PUT uploads a
 * file, PATCH changes publication and DELETE removes. Restoring and deleting use versionGuard,
 * where the version may be omitted, but discarding a draft uses requiredVersionGuard. The episode
 * and video sets mirror each other, so a change to one usually needs the same change in the other.
 * The video script routes reuse EpisodeScriptSchema.
 */
export const subtitleOperations = defineOperations({
  episodeSubtitles: ['GET', 'beta/episodes/:id/subtitles', 'O05,O06', listOf(EpisodeSubtitleSchema)],
  workSubtitles: ['GET', 'beta/works/:id/subtitles', 'O05,O06', WorkSubtitlesSchema],
  publishWorkSubtitles: ['POST', 'beta/works/:id/subtitles/publish', 'O05', WorkSubtitlesSchema, empty],
  uploadEpisodeSubtitle: [
    'PUT',
    'beta/episodes/:id/subtitles/:language',
    'O05,O06',
    EpisodeSubtitleSchema,
    null,
    { multipart: true },
  ],
  episodeScript: ['GET', 'beta/episodes/:id/script', 'O05', scriptOrNull],
  uploadEpisodeScript: [
    'PUT',
    'beta/episodes/:id/script',
    'O05',
    EpisodeScriptSchema,
    null,
    { multipart: true },
  ],
  publishEpisodeSubtitle: [
    'PATCH',
    'beta/episodes/:id/subtitles/:language',
    'O05',
    EpisodeSubtitleSchema,
    subtitlePublicationInput,
  ],
  restoreEpisodeSubtitleAuto: [
    'POST',
    'beta/episodes/:id/subtitles/:language/auto',
    'O05',
    restoreResult,
    null,
    { query: versionGuard },
  ],
  deleteEpisodeSubtitle: [
    'DELETE',
    'beta/episodes/:id/subtitles/:language',
    'O05',
    removalResult,
    null,
    { query: versionGuard },
  ],
  episodeSubtitleDraft: [
    'GET',
    'beta/episodes/:id/subtitles/:language/draft',
    'O05,O06',
    EpisodeSubtitleDraftSchema,
    null,
    { query: subtitleDraftQuery },
  ],
  saveEpisodeSubtitleDraft: [
    'PUT',
    'beta/episodes/:id/subtitles/:language/draft',
    'O05,O06',
    EpisodeSubtitleSchema,
    subtitleDraftInput,
  ],
  discardEpisodeSubtitleDraft: [
    'DELETE',
    'beta/episodes/:id/subtitles/:language/draft',
    'O05,O06',
    removalResult,
    null,
    { query: requiredVersionGuard },
  ],

  videoSubtitles: ['GET', 'beta/videos/:id/subtitles', 'O05,O06', listOf(VideoSubtitleSchema)],
  uploadVideoSubtitle: [
    'PUT',
    'beta/videos/:id/subtitles/:language',
    'O05,O06',
    VideoSubtitleSchema,
    null,
    { multipart: true },
  ],
  publishVideoSubtitle: [
    'PATCH',
    'beta/videos/:id/subtitles/:language',
    'O05',
    VideoSubtitleSchema,
    subtitlePublicationInput,
  ],
  restoreVideoSubtitleAuto: [
    'POST',
    'beta/videos/:id/subtitles/:language/auto',
    'O05',
    restoreResult,
    null,
    { query: versionGuard },
  ],
  deleteVideoSubtitle: [
    'DELETE',
    'beta/videos/:id/subtitles/:language',
    'O05',
    removalResult,
    null,
    { query: versionGuard },
  ],
  videoSubtitleDraft: [
    'GET',
    'beta/videos/:id/subtitles/:language/draft',
    'O05,O06',
    VideoSubtitleDraftSchema,
    null,
    { query: subtitleDraftQuery },
  ],
  saveVideoSubtitleDraft: [
    'PUT',
    'beta/videos/:id/subtitles/:language/draft',
    'O05,O06',
    VideoSubtitleSchema,
    subtitleDraftInput,
  ],
  discardVideoSubtitleDraft: [
    'DELETE',
    'beta/videos/:id/subtitles/:language/draft',
    'O05,O06',
    removalResult,
    null,
    { query: requiredVersionGuard },
  ],
  videoScript: ['GET', 'beta/videos/:id/script', 'O05', scriptOrNull],
  uploadVideoScript: ['PUT', 'beta/videos/:id/script', 'O05', EpisodeScriptSchema, null, { multipart: true }],

  channelAssetFile: ['GET', 'beta/assets/:id/file', 'O06', nonJsonResponse, null, { transport: 'bytes' }],
  channelAssetThumbnail: [
    'GET',
    'beta/assets/:id/thumbnail',
    'O06',
    nonJsonResponse,
    null,
    { transport: 'bytes', query: thumbnailQuery },
  ],

  initializeUpload: [
    'POST',
    'beta/works/:workId/upload-sessions',
    'O06',
    uploadSessionSchema,
    initializeUploadInput,
    { idempotency: 'body' },
  ],
  uploadSession: ['GET', 'beta/upload-sessions/:id', 'O06', uploadSessionSchema],
  signUploadParts: [
    'POST',
    'beta/upload-sessions/:id/parts',
    'O06',
    signedUploadPartsSchema,
    signUploadPartsInput,
  ],
  completeUpload: [
    'POST',
    'beta/upload-sessions/:id/complete',
    'O06',
    uploadSessionSchema,
    completeUploadInput,
  ],
  abortUpload: ['POST', 'beta/upload-sessions/:id/abort', 'O06', uploadSessionSchema, empty],
})
