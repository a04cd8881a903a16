/*
 * Defines what a client may send when a viewer grants or revokes measurement, and the settings
 * that result. The field schemas check each value alone, then a refinement checks combinations of
 * platform, notice version and device identifiers, adding one issue for each broken rule.
 */
import { z } from 'zod'
import { LocaleSchema } from './envelope'
import { lazySchema } from './lazySchema'
import { MmpUuidSchema } from './measurement'

export const MMP_CONSENT_POLICY_VERSION = '2026-10-13-v1'
/**
 * Versions of the notice that asks whether the advertising SDK may measure on this device. Only the phone
 * apps show this notice.
 */
export const MMP_DEVICE_POLICY_VERSIONS = ['2026-10-27-v1', '2026-10-31-v1'] as const
/**
 * A grant may name any of these versions, whereas the settings accept only
 * `MMP_CONSENT_POLICY_VERSION`.
 */
export const MMP_GRANT_POLICY_VERSIONS = [MMP_CONSENT_POLICY_VERSION, ...MMP_DEVICE_POLICY_VERSIONS] as const

export const MmpPlatformSchema = lazySchema(() => z.enum(['web', 'ios', 'android']))
export type MmpPlatform = z.infer<typeof MmpPlatformSchema>

export const MmpConsentQuerySchema = lazySchema(() =>
  z.strictObject({ platform: MmpPlatformSchema, locale: LocaleSchema.optional() }),
)
export type MmpConsentQuery = z.infer<typeof MmpConsentQuerySchema>

/**
 * `watchHistory` can only be false here, so settings that allow sharing it do not parse.
 */
export const MmpConsentSettingsSchema = lazySchema(() =>
  z.strictObject({
    analytics: z.boolean(),
    watchHistory: z.literal(false),
    policyVersion: z.literal(MMP_CONSENT_POLICY_VERSION),
    contextId: MmpUuidSchema.nullable(),
  }),
)
export type MmpConsentSettings = z.infer<typeof MmpConsentSettingsSchema>

export const MmpConsentInputSchema = lazySchema(() =>
  z
    .strictObject({
      platform: MmpPlatformSchema,
      analytics: z.boolean(),
      policyVersion: z.enum(MMP_GRANT_POLICY_VERSIONS),
      deviceUUID: MmpUuidSchema.optional(),
      osVersion: z
        .string()
        .regex(/^\d{1,3}(\.\d{1,3}){0,3}$/)
        .optional(),
      gaid: MmpUuidSchema.optional(),
    })
    .superRefine((input, context) => {
      const { platform, analytics, policyVersion, deviceUUID, osVersion, gaid } = input
      // Adds an issue without stopping, so one input can collect several. The tests compare them
      // in the order of the checks below.
      const refuse = (message: string) => context.addIssue({ code: 'custom', message })
      const hasUuid = deviceUUID !== undefined
      const hasVersion = osVersion !== undefined
      // `gaid` is left out on purpose of the rule: a revocation that carries only a `gaid` is
      // refused by the advertising check instead.
      const namesDevice = hasUuid || hasVersion

      if (!analytics && namesDevice) refuse('Revocation does not accept device identifiers')
      // Needs all three: Android, a device UUID and a grant. A missing OS version is left to the
      // pairing check.
      if (gaid !== undefined && (platform !== 'android' || !hasUuid || !analytics)) {
        refuse('Advertising ID is Android-only and travels with a consented device')
      }
      // The two differ exactly when one is present without the other. Both absent is fine.
      if (hasUuid !== hasVersion) refuse('Device UUID and OS version must be paired')
      // Only the web is restricted; a phone app may send any of the accepted versions.
      if (platform === 'web' && policyVersion !== MMP_CONSENT_POLICY_VERSION) {
        refuse('The app device notice applies to native platforms only')
      }
      if (platform === 'web' && namesDevice) refuse('Web consent does not accept native device identifiers')
    }),
)
export type MmpConsentInput = z.infer<typeof MmpConsentInputSchema>

/**
 * Builds a new object on each call, so a caller that changes its copy does not affect others.
 */
export function deniedMmpConsentSettings(): MmpConsentSettings {
  return { analytics: false, watchHistory: false, policyVersion: MMP_CONSENT_POLICY_VERSION, contextId: null }
}
