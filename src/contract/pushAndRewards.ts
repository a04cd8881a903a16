import { z } from 'zod'
import { AttendanceTimeZoneSchema } from './attendance'
import { clientFeaturesInput } from './clientHeaders'
import { UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'

/** The languages in which the service may write a push notification. */
export { UI_LOCALES as APP_PUSH_LOCALES } from './languages'

/* Devices that receive push notifications. */

/** A push token, with either the older or the newer prefix of the push client. */
export const appPushToken = lazySchema(() =>
  z.string().regex(/^Expo(?:nent)?PushToken\[[A-Za-z0-9_-]{10,200}\]$/),
)

export const registerAppPushDeviceInput = lazySchema(() =>
  z.strictObject({
    token: appPushToken,
    platform: z.enum(['IOS', 'ANDROID']),
    locale: UiLocaleSchema,
    /** Absent until the viewer has decided about promotional notifications. */
    promoConsent: z.boolean().optional(),
    /** Absent until the viewer has decided about notifications at night. */
    nightConsent: z.boolean().optional(),
    features: clientFeaturesInput.optional(),
  }),
)
export type RegisterAppPushDeviceInput = z.infer<typeof registerAppPushDeviceInput>

export const removeAppPushDeviceInput = lazySchema(() => z.strictObject({ token: appPushToken }))
export type RemoveAppPushDeviceInput = z.infer<typeof removeAppPushDeviceInput>

/** The category of promotional push notifications, and the id of their button that turns them off. */
export const APP_PUSH_PROMO_CATEGORY = 'vorda-promo'
export const APP_PUSH_OPT_OUT_ACTION = 'opt-out'

/* The events that a viewer wants to be notified of. */

export const notificationPreferences = lazySchema(() =>
  z.strictObject({
    repliesEnabled: z.boolean(),
    allEpisodesEnabled: z.boolean(),
    followedEpisodesEnabled: z.boolean(),
    followedPostsEnabled: z.boolean(),
    /** Comments on the viewer's own works. */
    workCommentsEnabled: z.boolean(),
    followedPostsConsentAt: z.iso.datetime().nullable(),
  }),
)
export type NotificationPreferences = z.infer<typeof notificationPreferences>

export const notificationPreferencesInput = lazySchema(() =>
  notificationPreferences
    .omit({ followedPostsConsentAt: true })
    .partial()
    .refine(changes => Object.values(changes).some(change => change !== undefined), {
      error: 'at least one preference is required',
    }),
)
export type NotificationPreferencesInput = z.infer<typeof notificationPreferencesInput>

export const followNotificationPreferences = lazySchema(() =>
  z.strictObject({ level: z.enum(['NEW_EPISODES', 'ALL', 'OFF']) }),
)
export type FollowNotificationPreferences = z.infer<typeof followNotificationPreferences>

/*
 * The reward for setting up push notifications. The response has the amounts that apply, which may differ
 * from these constants.
 */

export const PUSH_SETUP_COINS = 30
export const PUSH_SETUP_VALID_DAYS = 30

export const pushPreferencesInput = lazySchema(() =>
  z.strictObject({
    /** News of saved works and followed channels. */
    interestEnabled: z.boolean().optional(),
    /** Promotion of works that the viewer does not know yet. */
    discoveryEnabled: z.boolean().optional(),
    /** True to deliver push notifications between 9 PM and 8 AM Korea time, too. */
    nightEnabled: z.boolean().optional(),
  }),
)
export type PushPreferencesInput = z.infer<typeof pushPreferencesInput>

export const pushSetupReward = lazySchema(() =>
  z.strictObject({
    enabled: z.boolean(),
    coins: z.int(),
    validDays: z.int(),
    claimed: z.boolean(),
    grantedAt: z.iso.datetime().nullable(),
    expiresAt: z.iso.datetime().nullable(),
  }),
)
export type PushSetupReward = z.infer<typeof pushSetupReward>

export const pushPreferences = lazySchema(() =>
  z.strictObject({
    interestEnabled: z.boolean(),
    discoveryEnabled: z.boolean(),
    nightEnabled: z.boolean(),
    interestConsentAt: z.iso.datetime().nullable(),
    discoveryConsentAt: z.iso.datetime().nullable(),
    nightConsentAt: z.iso.datetime().nullable(),
    completedAt: z.iso.datetime().nullable(),
    reward: pushSetupReward,
  }),
)
export type PushPreferences = z.infer<typeof pushPreferences>

export const pushSetupClaimInput = lazySchema(() => z.strictObject({}))

export const pushSetupClaim = lazySchema(() =>
  z.strictObject({
    claimed: z.boolean(),
    balance: z.int(),
    reward: pushSetupReward,
  }),
)
export type PushSetupClaim = z.infer<typeof pushSetupClaim>

/* The coins for the first sign-in in the app. */

export const APP_LOGIN_REWARD_COINS = 70

export const AppLoginRewardClaimRequestSchema = lazySchema(() =>
  z.strictObject({ timeZone: AttendanceTimeZoneSchema.optional() }),
)
export type AppLoginRewardClaimRequest = z.infer<typeof AppLoginRewardClaimRequestSchema>

/** `coins` must be `APP_LOGIN_REWARD_COINS`, because the app's texts name that amount. */
export const AppLoginRewardStatusSchema = lazySchema(() =>
  z.object({
    coins: z.literal(APP_LOGIN_REWARD_COINS),
    claimed: z.boolean(),
    eligible: z.boolean(),
    grantedAt: z.string().nullable(),
    expiresAt: z.string().nullable(),
    remainingCoins: z.int().min(0),
  }),
)
export type AppLoginRewardStatus = z.infer<typeof AppLoginRewardStatusSchema>

export const AppLoginRewardClaimSchema = lazySchema(() =>
  z.object({
    claimed: z.boolean(),
    coins: z.literal(APP_LOGIN_REWARD_COINS),
    balance: z.int().min(0),
    rewardBalance: z.int().min(0),
    status: AppLoginRewardStatusSchema,
  }),
)
export type AppLoginRewardClaim = z.infer<typeof AppLoginRewardClaimSchema>
