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
    /** When a requested deletion takes effect; nothing when none is pending. */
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

/** Which versions of the app the service still serves. A bound with a typing error in it is left to be ignored. */
const VersionPolicySchema = lazySchema(() => {
  const platform = AppVersionPlatformPolicySchema.extend({
    minimum: z.string().nullable(),
    recommended: z.string().nullable(),
  })
  return z.object({ ios: platform, android: platform })
})

/** What holds of the service in general. */
const CommonConfigSchema = lazySchema(() =>
  z.object({
    /** "LOCAL" keeps the e-mails with the service and sends none. */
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
    /** Without a readable one every version is served; the rest of the configuration is needed all the same. */
    appVersionPolicy: VersionPolicySchema.optional().catch(undefined),
  }),
)

/**
 * How coins are paid for: in the phone's app store, by payments that tests confirm, by simulated ones,
 * or not at all. Test payments exist in development only.
 */
const ConfigModeSchema = lazySchema(() =>
  z.discriminatedUnion('mode', [
    z.object({
      mode: z.literal('development'),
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
