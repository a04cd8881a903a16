import { z } from 'zod'
import { languageTagSchema, SubtitleCueSchema } from './languages'
import { lazySchema } from './lazySchema'

const subtitleOrigin = () => z.enum(['UPLOADED', 'MACHINE', 'MACHINE_EDITED'])

/** The subtitles of an episode in one language: the working version, and the published one if it exists. */
export const EpisodeSubtitleSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    episodeId: z.string(),
    language: languageTagSchema(),
    assetId: z.string(),
    /** The video that the working version is timed for. */
    videoAssetId: z.string(),
    version: z.int().min(1),
    published: z.boolean(),
    publishedAssetId: z.string().nullable(),
    publishedVideoAssetId: z.string().nullable(),
    hasUnpublishedChanges: z.boolean(),
    unavailableReason: z.string().nullable(),
    publicationBlockReason: z.string().nullable(),
    updatedAt: z.string(),
    origin: subtitleOrigin().optional(),
    publishedOrigin: subtitleOrigin().nullish(),
  }),
)
export type EpisodeSubtitle = z.infer<typeof EpisodeSubtitleSchema>

/** Like `EpisodeSubtitleSchema`, but for a trailer, clip or special. */
export const VideoSubtitleSchema = lazySchema(() =>
  EpisodeSubtitleSchema.omit({ episodeId: true }).extend({ videoId: z.string() }),
)
export type VideoSubtitle = z.infer<typeof VideoSubtitleSchema>

export const SubtitleTranslationStatusSchema = lazySchema(() =>
  z.object({
    episodeId: z.string(),
    status: z.enum(['PENDING', 'RUNNING', 'DONE', 'FAILED', 'SUPERSEDED']),
    languages: z.array(z.string()),
    errorCode: z.string().nullable(),
    updatedAt: z.string(),
  }),
)
export type SubtitleTranslationStatus = z.infer<typeof SubtitleTranslationStatusSchema>

export const WorkSubtitlesSchema = lazySchema(() =>
  z.object({
    subtitles: z.array(EpisodeSubtitleSchema),
    /** The languages that the work's rights cover. Null when they are not known. */
    contractLanguages: z.array(z.string()).nullable(),
    translations: z.array(SubtitleTranslationStatusSchema).optional(),
    videoSubtitles: z.array(VideoSubtitleSchema).optional(),
  }),
)
export type WorkSubtitles = z.infer<typeof WorkSubtitlesSchema>

export const SubtitleMachineReviewSchema = lazySchema(() =>
  z.object({
    model: z.string(),
    /** Cues that a person should check. */
    flags: z.array(
      z.object({
        /** Id of the cue. */
        id: z.string(),
        reason: z.string(),
        source: z.enum(['MODEL', 'CHECK', 'REVIEW']),
      }),
    ),
    back: z.record(z.string(), z.string()),
  }),
)
export type SubtitleMachineReview = z.infer<typeof SubtitleMachineReviewSchema>

export const EpisodeSubtitleDraftSchema = lazySchema(() =>
  EpisodeSubtitleSchema.extend({
    /** The video that the episode uses now; the cues may still be timed against an older one. */
    currentVideoAssetId: z.string().nullable(),
    durationSeconds: z.number().min(0),
    videoPreviewUrl: z.string().nullable(),
    cues: z.array(SubtitleCueSchema).max(10_000),
    machine: SubtitleMachineReviewSchema.nullish(),
  }),
)
export type EpisodeSubtitleDraft = z.infer<typeof EpisodeSubtitleDraftSchema>

export const VideoSubtitleDraftSchema = lazySchema(() =>
  EpisodeSubtitleDraftSchema.omit({ episodeId: true }).extend({ videoId: z.string() }),
)
export type VideoSubtitleDraft = z.infer<typeof VideoSubtitleDraftSchema>

export const EpisodeScriptSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    episodeId: z.string().nullable(),
    videoId: z.string().nullish(),
    fileName: z.string(),
    /** File size in bytes. */
    size: z.int().min(1),
    note: z.string(),
    status: z.enum(['REQUESTED', 'CANCELLED']),
    createdAt: z.string(),
    completedAt: z.string().nullable(),
  }),
)
export type EpisodeScript = z.infer<typeof EpisodeScriptSchema>

/** A script in the work queue of the service's staff. */
export const EpisodeScriptQueueItemSchema = lazySchema(() =>
  EpisodeScriptSchema.extend({
    workId: z.string(),
    workTitle: z.string(),
    channelId: z.string(),
    channelName: z.string(),
    episodeTitle: z.string(),
    episodeNumber: z.int().min(0),
    sourceLanguage: z.string().nullable(),
    languages: z.array(z.string()),
    target: z.enum(['EPISODE', 'SPECIAL']).optional(),
  }),
)
export type EpisodeScriptQueueItem = z.infer<typeof EpisodeScriptQueueItemSchema>
