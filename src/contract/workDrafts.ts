import { z } from 'zod'
import { episodePriceAllowed } from './episodePrice'
import { writtenTextSchema } from './communityInputs'
import { LocaleSchema, SpecialKindSchema, WorkKindSchema, type ApiIssue } from './envelope'
import { ContentLanguageSchema, SUBTITLE_LANGUAGES, TextLanguageSchema } from './languages'
import { lazySchema } from './lazySchema'
import { releaseScheduleInput } from './releaseSchedule'
import { sha256Schema } from './sha256Schema'

export { SpecialKindSchema as specialKindInput } from './envelope'

export const PREVIEW_RANGE_MIN_SECONDS = 20
export const PREVIEW_RANGE_MAX_SECONDS = 30
export const PREVIEW_DEFAULT_SECONDS = 20

/** The metadata that must be filled in before a draft can be submitted for review. */
export const REVIEW_REQUIRED_METADATA = Object.freeze(['synopsis', 'rating'] as const)

const PREVIEW_MESSAGES = {
  ONE_SIDED: 'Set both the start and the end, or clear both.',
  WHOLE_SECONDS: 'Use whole seconds.',
  NEGATIVE_START: 'The start cannot be before 0:00.',
  END_NOT_AFTER_START: 'The end must be after the start.',
  TOO_SHORT: `The preview must be at least ${PREVIEW_RANGE_MIN_SECONDS} seconds long.`,
  TOO_LONG: `The preview can be at most ${PREVIEW_RANGE_MAX_SECONDS} seconds long.`,
}
export type PreviewRangeIssueCode = keyof typeof PREVIEW_MESSAGES

export function previewRangeIssueCode(
  start: number | null,
  end: number | null,
): PreviewRangeIssueCode | null {
  if (start === null && end === null) return null
  if (start === null || end === null) return 'ONE_SIDED'
  if (!Number.isInteger(start) || !Number.isInteger(end)) return 'WHOLE_SECONDS'
  if (start < 0) return 'NEGATIVE_START'
  if (end <= start) return 'END_NOT_AFTER_START'
  if (end - start < PREVIEW_RANGE_MIN_SECONDS) return 'TOO_SHORT'
  return end - start > PREVIEW_RANGE_MAX_SECONDS ? 'TOO_LONG' : null
}

export function previewRangeIssue(start: number | null, end: number | null): string | null {
  const code = previewRangeIssueCode(start, end)
  return code && PREVIEW_MESSAGES[code]
}

/** Returns the part of the video that plays as the preview, in seconds. */
export function effectivePreviewWindow(
  durationSeconds: number | null | undefined,
  start: number | null,
  end: number | null,
  defaultSeconds: number,
): { start: number; end: number } {
  const isMeasured = durationSeconds && Number.isFinite(durationSeconds) && durationSeconds > 0
  const limit = isMeasured ? durationSeconds : defaultSeconds
  if (start !== null && end !== null && previewRangeIssueCode(start, end) === null && start < limit)
    return { start, end: Math.min(end, limit) }
  return { start: 0, end: Math.min(defaultSeconds, limit) }
}

const SLUG_LIMIT = 120

/** Suggests a slug. Returns '' when the title has letters other than a to z or is too short. */
export function slugifyTitle(title: string): string {
  const plainTitle = title.normalize('NFKD').replace(/[\u0300-\u036f]/g, '')
  if (/\p{L}/u.test(plainTitle.replace(/[a-z]/gi, ''))) return ''
  const slug = plainTitle
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
    .slice(0, SLUG_LIMIT)
    .replace(/-$/, '')
  return slug.length > 1 ? slug : ''
}

const slug = () =>
  z
    .string()
    .trim()
    .toLowerCase()
    .min(2)
    .max(SLUG_LIMIT)
    .regex(/^[a-z0-9]+(?:-[a-z0-9]+)*$/)

const title = () => writtenTextSchema(1, 200)
const synopsis = () => writtenTextSchema(0, 20_000)
const description = () => z.string().trim().max(20_000).default('')
const asset = () => z.guid().nullable().default(null)
const year = () => z.int().min(1888).max(2200)
const genres = () => z.array(writtenTextSchema(1, 80)).max(30)
const tags = () => z.array(writtenTextSchema(1, 40)).max(30)
const previewSecond = () => z.int().min(0).max(100_000).nullish()
const instant = () => z.iso.datetime({ offset: true }).nullish()
const priceCoins = () => z.int().refine(episodePriceAllowed, 'EPISODE_PRICE_INVALID').nullish()
const subtitleLanguages = () =>
  z
    .array(ContentLanguageSchema)
    .max(SUBTITLE_LANGUAGES.length)
    .refine(languages => new Set(languages).size === languages.length, 'Each language once.')

function byTextLanguage<Entry extends z.ZodType>(entry: Entry) {
  const field = entry.optional()
  return z.strictObject({
    en: field,
    ko: field,
    ja: field,
    'zh-Hant': field,
    'zh-Hans': field,
    pt: field,
    es: field,
  })
}

export const workTranslationInput = lazySchema(() =>
  z.strictObject({ title: writtenTextSchema(0, 200).default(''), synopsis: synopsis().default('') }),
)
export type WorkTranslation = z.infer<typeof workTranslationInput>

export const workTranslationsInput = lazySchema(() => byTextLanguage(workTranslationInput))
export type WorkTranslations = z.infer<typeof workTranslationsInput>

export const artworkTranslationsInput = lazySchema(() =>
  byTextLanguage(z.strictObject({ posterAssetId: z.guid().nullish(), heroAssetId: z.guid().nullish() })),
)
export type ArtworkTranslations = z.infer<typeof artworkTranslationsInput>

export const itemTranslationsInput = lazySchema(() =>
  byTextLanguage(
    z.strictObject({
      title: writtenTextSchema(0, 200).default(''),
      description: writtenTextSchema(0, 20_000).default(''),
    }),
  ),
)
export type ItemTranslations = z.infer<typeof itemTranslationsInput>

export const itemArtworkTranslationsInput = lazySchema(() =>
  byTextLanguage(z.strictObject({ thumbnailAssetId: z.guid().nullish() })),
)
export type ItemArtworkTranslations = z.infer<typeof itemArtworkTranslationsInput>

export const workMetadataInput = lazySchema(() =>
  z
    .strictObject({
      title: title(),
      slug: slug(),
      synopsis: synopsis(),
      kind: WorkKindSchema.default('SERIES'),
      /**
       * The language that the title and the other metadata are written in. `sourceLanguage` is the work's
       * original language.
       */
      metadataSourceLanguage: TextLanguageSchema.optional(),
      sourceLanguage: LocaleSchema.optional(),
      year: year(),
      rating: writtenTextSchema(0, 40),
      adultThumbnailBlur: z.boolean().optional(),
      genres: genres().default([]),
      aiDisclosure: writtenTextSchema(0, 2000),
      heroAssetId: asset(),
      posterAssetId: asset(),
      tags: tags().optional(),
      previewStartSeconds: previewSecond(),
      previewEndSeconds: previewSecond(),
      translations: workTranslationsInput.optional(),
      artworkTranslations: artworkTranslationsInput.optional(),
      subtitleLanguages: subtitleLanguages().optional(),
      subtitleLanguagesOff: z.record(z.guid(), subtitleLanguages()).optional(),
      releaseSchedule: releaseScheduleInput.optional(),
    })
    .superRefine((metadata, ctx) => {
      const start = metadata.previewStartSeconds ?? null
      const end = metadata.previewEndSeconds ?? null
      const message = previewRangeIssue(start, end)
      const missingEnd = start !== null && end === null
      if (message)
        ctx.addIssue({
          code: 'custom',
          message,
          path: [missingEnd ? 'previewEndSeconds' : 'previewStartSeconds'],
        })
    }),
)
export type WorkMetadata = z.infer<typeof workMetadataInput>

export const workCreateInput = lazySchema(() =>
  z.strictObject({
    title: title(),
    kind: WorkKindSchema.optional(),
    slug: slug().optional(),
    synopsis: synopsis().optional(),
    metadataSourceLanguage: TextLanguageSchema.optional(),
    sourceLanguage: LocaleSchema.optional(),
    year: year().optional(),
    rating: writtenTextSchema(0, 40).optional(),
    adultThumbnailBlur: z.boolean().optional(),
    genres: genres().optional(),
    aiDisclosure: writtenTextSchema(0, 2000).optional(),
    heroAssetId: z.guid().nullish(),
    posterAssetId: z.guid().nullish(),
    tags: tags().optional(),
  }),
)
export type WorkCreateInput = z.infer<typeof workCreateInput>

export const draftEpisodeInput = lazySchema(() =>
  z.strictObject({
    adult: z.boolean().nullish(),
    /** Absent for a new episode. */
    id: z.guid().optional(),
    number: z.int().min(0).max(10_000),
    title: title(),
    translations: itemTranslationsInput.optional(),
    artworkTranslations: itemArtworkTranslationsInput.optional(),
    description: description(),
    videoAssetId: asset(),
    thumbnailAssetId: asset(),
    free: z.boolean().default(true),
    releaseAt: z.iso.datetime({ offset: true }).nullable().default(null),
    hidden: z.boolean().optional(),
    priceCoins: priceCoins(),
  }),
)
export type DraftEpisode = z.infer<typeof draftEpisodeInput>

export const draftVideoInput = lazySchema(() =>
  z.strictObject({
    adult: z.boolean().nullish(),
    /** Absent for a new video. */
    id: z.guid().optional(),
    kind: z.enum(['TRAILER', 'CLIP', 'SPECIAL']),
    title: title(),
    specialKind: SpecialKindSchema.nullish(),
    translations: itemTranslationsInput.optional(),
    artworkTranslations: itemArtworkTranslationsInput.optional(),
    description: description(),
    videoAssetId: asset(),
    thumbnailAssetId: asset(),
    /** A clip links to an episode or, with `specialId`, to a special. */
    episodeId: asset(),
    specialId: z.guid().nullish(),
    free: z.boolean().optional(),
    priceCoins: priceCoins(),
    /** The episode that a special follows in the watch order. */
    afterEpisodeId: z.guid().nullish(),
    sourcePlatform: writtenTextSchema(1, 40).nullish(),
    sourceUrl: z
      .url()
      .max(2000)
      .refine(address => /^https:\/\//i.test(address), 'Use an https address.')
      .nullish(),
    sourceId: writtenTextSchema(1, 200).nullish(),
    sourcePublishedAt: instant(),
    hidden: z.boolean().optional(),
    releaseAt: instant(),
  }),
)
export type DraftVideo = z.infer<typeof draftVideoInput>

interface DraftItems {
  episodes: readonly DraftEpisode[]
  videos: readonly DraftVideo[]
}

/**
 * Checks the episodes and videos of a draft together, for example for repeated episode numbers. Also reports
 * fields that don't fit a video's `kind`.
 */
function checkItems({ episodes, videos }: DraftItems, ctx: z.RefinementCtx): void {
  const report = (message: string, ...path: PropertyKey[]) => ctx.addIssue({ code: 'custom', message, path })

  const numbers = new Set<number>()
  episodes.forEach(({ number }, index) => {
    if (numbers.has(number)) report('Episode numbers must be unique.', 'episodes', index, 'number')
    numbers.add(number)
  })

  if (videos.filter(video => video.kind === 'TRAILER').length > 1)
    report('Only one main trailer is allowed.', 'videos')

  videos.forEach((video, index) => {
    const special = video.kind === 'SPECIAL'
    if (special && !video.specialKind) report('Choose the kind of special.', 'videos', index, 'specialKind')
    if (!special && video.specialKind)
      report('Only a special has a special kind.', 'videos', index, 'specialKind')
    if (video.specialId && (video.kind !== 'CLIP' || video.episodeId))
      report('A short links to one episode or one special.', 'videos', index, 'episodeId')
    if (!special && (video.free !== undefined || (video.priceCoins ?? null) !== null || video.afterEpisodeId))
      report('Only a special is paid, priced or placed after an episode.', 'videos', index, 'kind')
  })
}

const contentFields = () => ({
  metadata: workMetadataInput,
  episodes: z.array(draftEpisodeInput).max(1000),
  videos: z.array(draftVideoInput).max(1000),
})

export const contentPayloadInput = lazySchema(() => z.strictObject(contentFields()).superRefine(checkItems))
export type ContentPayloadInput = z.input<typeof contentPayloadInput>

export const saveDraftInput = lazySchema(() =>
  z
    .strictObject({
      expectedVersion: z.int().min(0),
      onlyIfPublished: z.boolean().optional(),
      ...contentFields(),
    })
    .superRefine(checkItems),
)
export type SaveDraftInput = z.input<typeof saveDraftInput>

export const publishDraftInput = lazySchema(() =>
  z.strictObject({ version: z.int().min(1), scheduledReleaseAt: z.iso.datetime().optional() }),
)
export type PublishDraftInput = z.infer<typeof publishDraftInput>

/** Returns an issue for each required field that is still empty. */
export function metadataGaps(metadata: { synopsis: string; rating?: string }): ApiIssue[] {
  const rating = metadata.rating?.trim().toLowerCase()
  const empty = { synopsis: !metadata.synopsis.trim(), rating: rating === '' || rating === 'not rated' }
  return REVIEW_REQUIRED_METADATA.filter(field => empty[field]).map(field => ({
    path: ['metadata', field],
    code: 'too_small',
    message: 'Fill this in before submitting for review.',
  }))
}

export const imageTakedownInput = lazySchema(() =>
  z
    .strictObject({
      place: z.enum(['POSTER', 'HERO', 'THUMBNAIL']),
      episodeId: z.guid().optional(),
      locale: TextLanguageSchema.optional(),
      videoId: z.guid().optional(),
      note: writtenTextSchema(1, 1000),
    })
    .refine(
      ({ place, episodeId, videoId }) =>
        [episodeId, videoId].filter(Boolean).length === (place === 'THUMBNAIL' ? 1 : 0),
      { path: ['episodeId'], error: 'A thumbnail names its episode.' },
    ),
)
export type ImageTakedownInput = z.infer<typeof imageTakedownInput>

const distributionFields = () => ({
  excludedCountries: z.array(z.literal('KR')).max(1),
  reason: z.enum(['RATING_PENDING', 'CREATOR_REQUEST']).nullable(),
})
const hasExclusionReason = (input: { excludedCountries: readonly string[]; reason: string | null }) =>
  input.excludedCountries.length === 0 || input.reason !== null
const EXCLUSION_REASON_MISSING = { path: ['reason'], error: 'Excluding a country needs a reason.' }

export const workDistributionInput = lazySchema(() =>
  z
    .strictObject({ ...distributionFields(), note: writtenTextSchema(0, 500) })
    .refine(hasExclusionReason, EXCLUSION_REASON_MISSING),
)
export type WorkDistributionInput = z.infer<typeof workDistributionInput>

const hasRefusalNote = (input: { verdict: string; note: string }) =>
  input.verdict === 'APPROVED' || input.note.trim() !== ''

export const contentReviewInput = lazySchema(() =>
  z
    .strictObject({
      version: z.int().min(1),
      digest: sha256Schema(),
      verdict: z.enum(['APPROVED', 'CHANGES_REQUESTED']),
      note: writtenTextSchema(0, 2000),
      episodeIds: z.array(z.guid()).max(200).optional(),
      distribution: z
        .strictObject(distributionFields())
        .refine(hasExclusionReason, EXCLUSION_REASON_MISSING)
        .optional(),
    })
    .refine(hasRefusalNote, { path: ['note'], error: 'A change request needs a note.' }),
)
export type ContentReviewInput = z.infer<typeof contentReviewInput>

export const lifecycleReviewInput = lazySchema(() =>
  z
    .strictObject({
      action: z.enum(['PAUSE', 'ARCHIVE', 'RESUME']),
      verdict: z.enum(['APPROVED', 'REJECTED']),
      note: writtenTextSchema(0, 2000),
    })
    .refine(hasRefusalNote, { path: ['note'], error: 'A rejection needs a note.' }),
)
export type LifecycleReviewInput = z.infer<typeof lifecycleReviewInput>
