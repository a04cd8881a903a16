import { z } from 'zod'
import { DataModeSchema, LocaleSchema, ReleaseSurfaceSchema, WorkKindSchema } from './envelope'
import { TextLanguageSchema } from './languages'
import { lazySchema } from './lazySchema'

export const WorkCardSchema = lazySchema(() =>
  z.object({
    excludedCountries: z.array(z.string()).optional(),
    /** True when the channel wants adult images blurred. */
    adultThumbnailBlur: z.boolean().optional(),
    blurredPosterUrl: z.string().nullish(),
    blurredHeroUrl: z.string().nullish(),
    /** True when the images must be hidden because of the viewer's age. */
    ageLocked: z.boolean().optional(),
    metadataSourceLanguage: TextLanguageSchema.nullish(),
    sourceLanguage: LocaleSchema.nullable(),
    dataMode: DataModeSchema,
    id: z.string(),
    slug: z.string(),
    title: z.string(),
    synopsis: z.string(),
    kind: WorkKindSchema,
    year: z.number(),
    rating: z.string(),
    genres: z.array(z.string()),
    heroUrl: z.string(),
    posterUrl: z.string(),
    episodeCount: z.int().min(0),
    releaseSurface: ReleaseSurfaceSchema,
    saved: z.boolean(),
    progressPercent: z.number().nullable(),
    tags: z.array(z.string()),
    textLocales: z.array(TextLanguageSchema).optional(),
    /** Start and end of the part of the work's banner video that plays as a preview. */
    previewStartSeconds: z.number().nullish(),
    previewEndSeconds: z.number().nullish(),
  }),
)
export type WorkCard = z.infer<typeof WorkCardSchema>

/** A shelf of works on the home screen. */
export const RailSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    title: z.string(),
    ranked: z.boolean(),
    works: z.array(WorkCardSchema),
  }),
)
export type Rail = z.infer<typeof RailSchema>

/** The channel that publishes a work. */
export const CreatorSummarySchema = lazySchema(() =>
  z.object({
    id: z.string(),
    slug: z.string(),
    name: z.string(),
    bio: z.string(),
    imageUrl: z.string().nullable(),
    youtubeUrl: z.string().nullable(),
    followed: z.boolean(),
  }),
)
export type CreatorSummary = z.infer<typeof CreatorSummarySchema>
