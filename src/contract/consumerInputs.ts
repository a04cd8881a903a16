import { z } from 'zod'
import {
  AssetKindSchema,
  GrantSurfaceSchema,
  LocaleSchema,
  OfferUnitSchema,
  ReleaseSurfaceSchema,
  SubmissionStatusSchema,
  SupportCategorySchema,
  SupportStatusSchema,
  WorkKindSchema,
} from './envelope'
import { ContentLanguageSchema, SUBTITLE_LANGUAGES, UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'
import { sha256Schema } from './sha256Schema'
import { SupportDiagnosticsSchema } from './support'

export {
  AssetKindSchema as assetKind,
  LocaleSchema as locale,
  SubmissionStatusSchema as submissionStatus,
  SupportStatusSchema as supportStatus,
  WorkKindSchema as workKind,
}

/** An id that the service issued, which is not always a UUID. */
export const idSchema = lazySchema(() =>
  z
    .string()
    .min(1)
    .max(255)
    .regex(/^[A-Za-z0-9._:-]+$/),
)

const shortText = () => z.string().max(255)
const longText = () => z.string().max(10_000)
const urlText = () => z.string().max(2048)
const instant = () => z.iso.datetime({ offset: true })
const reason = () => z.string().trim().min(1).max(500)
const allDifferent = (values: readonly unknown[]) => new Set(values).size === values.length

export const emptyInput = lazySchema(() => z.strictObject({}))

/* Inputs that viewers send. */

export const viewerInput = lazySchema(() =>
  z.strictObject({
    locale: UiLocaleSchema,
    name: z.string().min(1).max(255).optional(),
  }),
)
export type ViewerInput = z.infer<typeof viewerInput>

export const birthDateInput = lazySchema(() =>
  z.strictObject({
    birthDate: z.string().regex(/^\d{4}-\d{2}-\d{2}$/),
  }),
)
export type BirthDateInput = z.infer<typeof birthDateInput>

export const accountDeletionInput = lazySchema(() =>
  z.strictObject({
    mode: z.enum(['GRACE', 'IMMEDIATE']),
    confirm: z.literal('DELETE'),
  }),
)
export type AccountDeletionInput = z.infer<typeof accountDeletionInput>

export const supportInput = lazySchema(() =>
  z.strictObject({
    subject: shortText(),
    category: SupportCategorySchema,
    message: longText().min(1),
    orderId: idSchema.optional(),
    kbArticleId: idSchema.optional(),
    timeZone: z.string().max(64).optional(),
    diagnostics: SupportDiagnosticsSchema.optional(),
    signalOnly: z.boolean().optional(),
  }),
)
export type SupportInput = z.input<typeof supportInput>

export const messageInput = lazySchema(() => z.strictObject({ message: longText().min(1) }))
export type SupportMessageInput = z.infer<typeof messageInput>

export const checkoutInput = lazySchema(() =>
  z.strictObject({
    offerId: idSchema,
    idempotencyKey: z
      .string()
      .min(8)
      .max(128)
      .regex(/^[A-Za-z0-9._:-]+$/),
  }),
)
export type CheckoutInput = z.infer<typeof checkoutInput>

export const savedInput = lazySchema(() => z.strictObject({ saved: z.boolean() }))
export type SaveWorkInput = z.infer<typeof savedInput>

export const followedInput = lazySchema(() => z.strictObject({ followed: z.boolean() }))
export type FollowCreatorInput = z.infer<typeof followedInput>

export const progressInput = lazySchema(() =>
  z.strictObject({
    seconds: z.number().min(0).max(86_400),
    expectedUserId: idSchema.optional(),
  }),
)
export type ProgressInput = z.infer<typeof progressInput>

export const accessInput = lazySchema(() => z.strictObject({ code: z.string().min(8).max(256) }))
export type DevelopmentAccessInput = z.infer<typeof accessInput>

/* Inputs that creators send. */

export const submissionInput = lazySchema(() =>
  z.strictObject({
    sourceLanguage: LocaleSchema.nullish(),
    onBehalfOf: z.boolean(),
    rightsHolder: shortText(),
    episodeManifest: z
      .array(
        z.strictObject({
          number: z.int().min(1).max(500),
          title: shortText(),
          videoAssetId: idSchema.nullable(),
          subtitleAssetIds: z.array(idSchema).max(20),
          rightsReference: z.string().max(2000),
        }),
      )
      .max(500),
    title: shortText(),
    creatorName: shortText(),
    synopsis: longText(),
    releaseSurface: ReleaseSurfaceSchema,
    sourceReference: z.string().max(2000),
    notes: longText(),
  }),
)
export type SubmissionInput = z.infer<typeof submissionInput>

/* Inputs of the service's operators and staff, sent by its web tools. */

export const creatorInput = lazySchema(() =>
  z.strictObject({
    ownerUserId: idSchema.optional(),
    name: shortText(),
    slug: shortText(),
    bio: longText(),
    youtubeUrl: urlText().nullable(),
  }),
)
export type CreatorInput = z.infer<typeof creatorInput>

export const workInput = lazySchema(() =>
  z.strictObject({
    sourceLanguage: LocaleSchema.nullish(),
    title: shortText(),
    slug: shortText(),
    creatorId: idSchema,
    synopsis: longText(),
    kind: WorkKindSchema,
    year: z.int().min(1900).max(2200),
    rating: shortText(),
    genres: z.array(shortText()).max(30),
    releaseSurface: ReleaseSurfaceSchema,
    heroUrl: urlText().optional(),
    posterUrl: urlText().optional(),
    aiDisclosure: longText(),
  }),
)
export type WorkInput = z.infer<typeof workInput>

export const episodeInput = lazySchema(() =>
  z.strictObject({
    number: z.int().min(1).max(500),
    title: shortText(),
    description: longText(),
    durationSeconds: z.int().min(1).max(86_400),
    releaseAt: instant().nullable(),
    assetId: idSchema.nullable(),
    youtubeUrl: urlText().nullable(),
    free: z.boolean(),
  }),
)
export type EpisodeInput = z.infer<typeof episodeInput>

export const rightsInput = lazySchema(() =>
  z.strictObject({
    episodeIds: z.array(idSchema).max(500),
    territories: z
      .array(z.string().regex(/^[A-Z]{2}$/))
      .min(1)
      .max(250),
    languages: z.array(ContentLanguageSchema).min(1).max(SUBTITLE_LANGUAGES.length),
    surfaces: z.array(GrantSurfaceSchema).min(1).max(2),
    startsAt: instant(),
    expiresAt: instant().nullable(),
    paid: z.boolean(),
    free: z.boolean(),
    sourceReference: z.string().min(1).max(2000),
    sourceChecksum: sha256Schema(),
    operatorVerified: z.boolean().optional(),
  }),
)
export type RightsInput = z.infer<typeof rightsInput>

export const offerInput = lazySchema(() =>
  z.strictObject({
    title: shortText(),
    unit: OfferUnitSchema,
    amountMinor: z.int().min(1).max(2_147_483_647),
    currency: z.string().regex(/^[A-Z]{3}$/),
    episodeIds: z.array(idSchema).min(1).max(500),
    accessDurationDays: z.int().min(1).max(3650).nullable(),
  }),
)
export type OfferInput = z.infer<typeof offerInput>

export const reviewInput = lazySchema(() =>
  z.strictObject({
    status: SubmissionStatusSchema,
    notes: longText(),
  }),
)
export type ReviewInput = z.infer<typeof reviewInput>

export const statusInput = lazySchema(() => z.strictObject({ status: SupportStatusSchema }))
export type SupportStatusInput = z.infer<typeof statusInput>

const reasonInput = () => lazySchema(() => z.strictObject({ reason: reason() }))

export const workHoldInput = reasonInput()
export const workVisibilityInput = workHoldInput
export const platformLicenseInput = reasonInput()
export const archiveWorkInput = reasonInput()
export const archiveChannelInput = reasonInput()
export const channelVisibilityInput = archiveChannelInput
export type ReasonInput = z.infer<typeof workHoldInput>

export const episodeVisibilityInput = lazySchema(() =>
  z.strictObject({
    episodeId: z.guid(),
    visibility: z.enum(['PUBLIC', 'SCHEDULED', 'HIDDEN']),
    releaseAt: instant().nullish(),
    reason: reason(),
  }),
)
export type EpisodeVisibilityInput = z.infer<typeof episodeVisibilityInput>

export const homeBannerInput = lazySchema(() =>
  z.strictObject({
    version: z.string().min(1).max(64),
    items: z
      .array(
        z.strictObject({
          workId: z.guid(),
          startsAt: instant().nullish(),
          endsAt: instant().nullish(),
        }),
      )
      .max(6),
  }),
)
export type HomeBannerInput = z.infer<typeof homeBannerInput>

export const homeBingeInput = lazySchema(() =>
  z.strictObject({
    workIds: z.array(z.guid()).max(10).refine(allDifferent),
  }),
)
export type HomeBingeInput = z.infer<typeof homeBingeInput>

export const homeKeywordShelvesInput = lazySchema(() =>
  z.strictObject({
    items: z
      .array(
        z.strictObject({
          position: z.int().min(1).max(5),
          keyword: z.string().trim().min(1).max(31),
          titleKo: z.string().trim().max(60),
          titleEn: z.string().trim().max(80),
        }),
      )
      .length(5)
      .refine(shelves => allDifferent(shelves.map(shelf => shelf.position))),
  }),
)
export type HomeKeywordShelvesInput = z.infer<typeof homeKeywordShelvesInput>

export const homeEditorPickInput = lazySchema(() => z.strictObject({ workId: z.guid().nullable() }))
export type HomeEditorPickInput = z.infer<typeof homeEditorPickInput>
