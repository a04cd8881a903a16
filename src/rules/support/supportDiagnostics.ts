import { type SupportDiagnostics, SupportDiagnosticsSchema } from '@/contract/support'
import { isUuid } from '../isUuid'

/** Data about the device and the build. Any value may be missing or have an unexpected type. */
export type DeviceFacts = Readonly<
  Partial<Record<keyof SupportDiagnostics | 'platformRelease', unknown>> & { platform: unknown }
>

const LENGTH_LIMIT = 128
const PRINTABLE = /^[\u0020-\u007e\u0080-\uffff]+$/

/** Returns the trimmed text, or null if it is too long or contains a control character. */
function plainText(value: unknown): string | null {
  if (typeof value !== 'string' || !PRINTABLE.test(value)) return null
  const text = value.trim()
  return text && text.length <= LENGTH_LIMIT ? text : null
}

/**
 * Returns the device data as a field to add to a new support case, or an empty object on a platform that
 * support does not know.
 */
export function supportDiagnostics(facts: DeviceFacts): { diagnostics?: SupportDiagnostics } {
  const { updateId, isEmbeddedLaunch, platformRelease } = facts
  // The release may be a number, which `plainText` would drop.
  const release = Number.isFinite(platformRelease) ? String(platformRelease) : platformRelease
  const checked = SupportDiagnosticsSchema.safeParse({
    platform: facts.platform,
    appVersion: plainText(facts.appVersion),
    buildVersion: plainText(facts.buildVersion),
    runtimeVersion: plainText(facts.runtimeVersion),
    updateId: isUuid(updateId) ? updateId : null,
    isEmbeddedLaunch: typeof isEmbeddedLaunch === 'boolean' ? isEmbeddedLaunch : null,
    modelName: plainText(facts.modelName),
    osVersion: plainText(facts.osVersion) ?? plainText(release),
  })
  // Only an unknown platform fails the check, because every other value is valid or null.
  return checked.success ? { diagnostics: checked.data } : {}
}
