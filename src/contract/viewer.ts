import { z } from 'zod'
import { LocaleSchema, RoleSchema } from './envelope'
import { UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'
import { AppVersionPlatformPolicySchema } from './releaseBoard'

export const ViewerSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    name: z.string(),
    email: z.string(),
    emailVerified: z.boolean(),
    role: RoleSchema,
    /** The language of the service's own texts; the app's language is in `uiLocale`. */
    locale: LocaleSchema,
    uiLocale: UiLocaleSchema.nullish(),
    image: z.string().nullable(),
    profileImageUrl: z.string().nullish(),
    creatorId: z.string().nullable(),
    /** When the account will be deleted. Null or absent when no deletion is pending. */
    deletionScheduledFor: z.string().nullish(),
    birthDate: z.string().nullish(),
    createdAt: z.string().optional(),
  }),
)
export type Viewer = z.infer<typeof ViewerSchema>

export const AccountDeletionSchema = lazySchema(() =>
  z.object({
    status: z.enum(['ACTIVE', 'PENDING', 'DELETED']),
    scheduledFor: z.string().nullable(),
  }),
)
export type AccountDeletion = z.infer<typeof AccountDeletionSchema>

/**
 * The app versions that the service supports. Any text is accepted as a version here, because the app ignores
 * malformed versions when it compares them.
 */
const VersionPolicySchema = lazySchema(() => {
  const platform = AppVersionPlatformPolicySchema.extend({
    minimum: z.string().nullable(),
    recommended: z.string().nullable(),
  })
  return z.object({ ios: platform, android: platform })
})

/** The settings that exist in both modes, development and production. */
const CommonConfigSchema = lazySchema(() =>
  z.object({
    /** "LOCAL" stores e-mails in the service instead of sending them. */
    emailDelivery: z.enum(['LOCAL', 'SMTP', 'RESEND', 'UNAVAILABLE']),
    googleEnabled: z.boolean(),
    appleEnabled: z.boolean().optional(),
    appleNativeEnabled: z.boolean().optional(),
    emailEnabled: z.boolean(),
    uploadsEnabled: z.boolean(),
    locale: LocaleSchema,
    reviewAfterPublish: z.boolean().optional(),
    billingDiagnostics: z.boolean().optional(),
    attendance: z.boolean().optional(),
    appLoginReward: z.boolean().optional(),
    appLinks: z.strictObject({ android: z.url(), ios: z.url().optional() }).optional(),
    workPosts: z.boolean().optional(),
    /** Present when special videos are listed with the episodes. */
    episodeSpecials: z.literal(true).optional(),
    /**
     * A malformed policy is dropped, so that the app can still read the other settings. All app versions then
     * count as supported.
     */
    appVersionPolicy: VersionPolicySchema.optional().catch(undefined),
  }),
)

const ConfigModeSchema = lazySchema(() =>
  z.discriminatedUnion('mode', [
    z.object({
      mode: z.literal('development'),
      /**
       * How viewers pay for coins. "STORE" is the phone's app store. "SIMULATED" and "TEST" move no money.
       */
      payments: z.enum(['TEST', 'SIMULATED', 'STORE', 'UNAVAILABLE']),
      reviewAutomation: z.boolean().optional(),
    }),
    z.object({
      mode: z.literal('production'),
      payments: z.enum(['SIMULATED', 'STORE', 'UNAVAILABLE']),
    }),
  ]),
)

export const PublicConfigSchema = lazySchema(() => z.intersection(CommonConfigSchema, ConfigModeSchema))
export type PublicConfig = z.infer<typeof PublicConfigSchema>

export const profileImage = lazySchema(() => z.strictObject({ profileAssetId: z.guid().nullable() }))
export type ProfileImageInput = z.infer<typeof profileImage>

export const profileImageResult = lazySchema(() => z.strictObject({ imageUrl: z.string().nullable() }))
export type ProfileImageResult = z.infer<typeof profileImageResult>
