import { z } from 'zod'
import { MoneySchema } from './commerce'
import {
  AccessModeSchema,
  AccessStateSchema,
  MediaSourceKindSchema,
  OfferUnitSchema,
  SpecialKindSchema,
} from './envelope'
import { languageTagSchema } from './languages'
import { lazySchema } from './lazySchema'
import { releaseScheduleInput } from './releaseSchedule'
import { sha256Schema } from './sha256Schema'
import { CreatorSummarySchema, WorkCardSchema } from './workCards'

/** What the viewer may do with an episode, a special or a whole work. The service decides it. */
export const AccessSchema = lazySchema(() =>
  z.object({
    state: AccessStateSchema,
    /** A code that gives the reason for `state`, or null. The app ignores codes that it doesn't know. */
    reason: z.string().nullable(),
    purchaseAllowed: z.boolean(),
    priceCoins: z.int().positive().optional(),
    /** Whether paying buys the item or rents it. */
    accessMode: AccessModeSchema.optional(),
  }),
)
export type Access = z.infer<typeof AccessSchema>

export const EpisodeSchema = lazySchema(() =>
  z.object({
    blurredThumbnailUrl: z.string().nullish(),
    id: z.string(),
    /** 0 is the trailer. Unreleased episodes have numbers below 0. */
    number: z.number(),
    title: z.string(),
    description: z.string(),
    durationSeconds: z.number(),
    thumbnailUrl: z.string(),
    /** A date in the year 9999 means that the release date is not announced yet. */
    releaseAt: z.string().nullable(),
    access: AccessSchema,
    /** The position in seconds at which the viewer continues watching. */
    progressSeconds: z.number(),
    adult: z.boolean().optional(),
    ageLocked: z.boolean().optional(),
    publishedAt: z.string().nullish(),
  }),
)
export type Episode = z.infer<typeof EpisodeSchema>

export const WorkSpecialSchema = lazySchema(() =>
  EpisodeSchema.omit({ number: true }).extend({
    specialKind: SpecialKindSchema,
    /** The episode that the special follows in the watch order, or null. */
    afterEpisodeId: z.string().nullable(),
    specialOrdinal: z.int().min(0),
  }),
)
export type WorkSpecial = z.infer<typeof WorkSpecialSchema>

/** An offer that is paid with money, not coins. */
export const OfferSchema = lazySchema(() =>
  z.object({
    version: z.int().min(0),
    rightsGrantId: z.string(),
    rightsVersion: z.number(),
    termsHash: z.string(),
    id: z.string(),
    workId: z.string(),
    title: z.string(),
    unit: OfferUnitSchema,
    price: MoneySchema,
    episodeIds: z.array(z.string()),
    accessDurationDays: z.number().nullable(),
    available: z.boolean(),
    unavailableReason: z.string().nullable(),
    isTest: z.boolean(),
  }),
)
export type Offer = z.infer<typeof OfferSchema>

export const WorkDetailSchema = lazySchema(() =>
  z.object({
    work: WorkCardSchema,
    creator: CreatorSummarySchema,
    episodes: z.array(EpisodeSchema),
    specials: z.array(WorkSpecialSchema).optional(),
    /** Present when the work is not available in some countries. */
    regionLimited: z.literal(true).optional(),
    excludedCountries: z.array(z.string()).optional(),
    offers: z.array(OfferSchema),
    access: AccessSchema,
    saved: z.boolean(),
    aiDisclosure: z.string(),
    updatedAt: z.string().nullish(),
    /** Code that is added to links when the work is shared. */
    marketingCode: z.string().nullish(),
    canPromote: z.boolean().optional(),
    releaseSchedule: releaseScheduleInput.nullish(),
  }),
)
export type WorkDetail = z.infer<typeof WorkDetailSchema>

/** A trailer or clip that everyone may watch. */
export const PublicWorkVideoSchema = lazySchema(() =>
  z.object({
    blurredThumbnailUrl: z.string().nullish(),
    id: z.string(),
    workId: z.string(),
    kind: z.enum(['TRAILER', 'CLIP']),
    title: z.string(),
    description: z.string(),
    episodeId: z.string().nullable(),
    durationSeconds: z.number(),
    thumbnailUrl: z.string().nullable(),
    sourceKind: MediaSourceKindSchema,
    /** Changes with the video file, so that the app reloads a changed video. */
    mediaRevision: sha256Schema().optional(),
    streamUrl: z.string(),
    adult: z.boolean().optional(),
    ageLocked: z.boolean().optional(),
    mediaVersionId: z.string().nullish(),
    publishedAt: z.string().optional(),
    subtitles: z.array(PlaybackSubtitleSchema).optional(),
  }),
)
export type PublicWorkVideo = z.infer<typeof PublicWorkVideoSchema>

export const PublicWorkSpecialSchema = lazySchema(() =>
  PublicWorkVideoSchema.extend({ kind: z.literal('SPECIAL'), specialKind: SpecialKindSchema }),
)
export type PublicWorkSpecial = z.infer<typeof PublicWorkSpecialSchema>

export const PlaybackSubtitleSchema = lazySchema(() =>
  z.object({
    language: languageTagSchema(),
    url: z.string(),
    autoTranslated: z.boolean().optional(),
  }),
)
export type PlaybackSubtitle = z.infer<typeof PlaybackSubtitleSchema>

/** The response when the viewer opens an episode: its stream and the viewer's progress. */
export const PlaybackSchema = lazySchema(() =>
  z.object({
    /** The revision of the stored progress. The next progress update sends it as `baseRevision`. */
    progressRevision: z.int().min(0).optional(),
    progressWriteId: z.guid().nullish(),
    progressMediaVersionId: z.string().nullish(),
    episodeId: z.string(),
    workSlug: z.string(),
    title: z.string(),
    /** Null when the viewer may not stream the episode. */
    source: z
      .object({ kind: MediaSourceKindSchema, url: z.string(), expiresAt: z.string().nullable() })
      .nullable(),
    mediaVersionId: z.string().nullable(),
    youtubeUrl: z.string().nullable(),
    access: AccessSchema,
    durationSeconds: z.number(),
    progressSeconds: z.number(),
    nextEpisodeId: z.string().nullable(),
    viewCount: z.int().min(0).optional(),
    subtitles: z.array(PlaybackSubtitleSchema).optional(),
  }),
)
export type Playback = z.infer<typeof PlaybackSchema>
