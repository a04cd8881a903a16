import { z } from 'zod'
import { MoneySchema } from './commerce'
import {
  AccessModeSchema,
  AccessStateSchema,
  MediaSourceKindSchema,
  OfferUnitSchema,
  SpecialKindSchema,
} from './envelope'
import { languageTag } from './languages'
import { lazySchema } from './lazySchema'
import { releaseScheduleInput } from './releaseSchedule'
import { sha256Text } from './sha256Text'
import { CreatorSummarySchema, WorkCardSchema } from './workCards'

/** What the viewer may do with an episode, a special or a whole work. The service decides it. */
export const AccessSchema = lazySchema(() =>
  z.object({
    state: AccessStateSchema,
    /** A reason code. Null adds nothing to the state, and a code the app does not know is no fault. */
    reason: z.string().nullable(),
    purchaseAllowed: z.boolean(),
    priceCoins: z.int().positive().optional(),
    /** What buying the item gives. */
    accessMode: AccessModeSchema.optional(),
  }),
)
export type Access = z.infer<typeof AccessSchema>

export const EpisodeSchema = lazySchema(() =>
  z.object({
    blurredThumbnailUrl: z.string().nullish(),
    id: z.string(),
    /** 0 is the trailer, a number below 0 an episode that is not released. */
    number: z.number(),
    title: z.string(),
    description: z.string(),
    durationSeconds: z.number(),
    thumbnailUrl: z.string(),
    /** An instant in the year 9999 stands for a date still to be announced. */
    releaseAt: z.string().nullable(),
    access: AccessSchema,
    /** Where the viewer goes on watching. */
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
    /** Its place in the watch order; null leaves it unplaced. */
    afterEpisodeId: z.string().nullable(),
    specialOrdinal: z.int().min(0),
  }),
)
export type WorkSpecial = z.infer<typeof WorkSpecialSchema>

/** An offer for money, paid by an order and a checkout. */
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
    /** Present when the work is withheld in some countries. */
    regionLimited: z.literal(true).optional(),
    excludedCountries: z.array(z.string()).optional(),
    offers: z.array(OfferSchema),
    access: AccessSchema,
    saved: z.boolean(),
    aiDisclosure: z.string(),
    updatedAt: z.string().nullish(),
    /** Added to the links that share the work. */
    marketingCode: z.string().nullish(),
    canPromote: z.boolean().optional(),
    releaseSchedule: releaseScheduleInput.nullish(),
  }),
)
export type WorkDetail = z.infer<typeof WorkDetailSchema>

/** A trailer or a clip that everybody may watch. */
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
    /** Names the state of the media, so that a changed video is loaded anew. */
    mediaRevision: sha256Text().optional(),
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
    language: languageTag(),
    url: z.string(),
    autoTranslated: z.boolean().optional(),
  }),
)
export type PlaybackSubtitle = z.infer<typeof PlaybackSubtitleSchema>

/** The grant to play one episode. */
export const PlaybackSchema = lazySchema(() =>
  z.object({
    /** The state of the stored progress, which the next progress write builds on. */
    progressRevision: z.int().min(0).optional(),
    progressWriteId: z.guid().nullish(),
    progressMediaVersionId: z.string().nullish(),
    episodeId: z.string(),
    workSlug: z.string(),
    title: z.string(),
    /** Null when nothing may be streamed. */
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
