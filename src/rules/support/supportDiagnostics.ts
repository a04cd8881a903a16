import { type SupportDiagnostics, SupportDiagnosticsSchema } from '@/contract/support'
import { isUuid } from '../isUuid'

/** What the phone and the build say of themselves. Any of it may be missing or of another kind. */
export type DeviceFacts = Readonly<
  Partial<Record<keyof SupportDiagnostics | 'platformRelease', unknown>> & { platform: unknown }
>

const LENGTH_LIMIT = 128
const PRINTABLE = /^[\u0020-\u007e\u0080-\uffff]+$/

/** A text with a control character anywhere is dropped, not repaired. */
function plainText(value: unknown): string | null {
  if (typeof value !== 'string' || !PRINTABLE.test(value)) return null
  const text = value.trim()
  return text && text.length <= LENGTH_LIMIT ? text : null
}

/** The part of a new support case that describes the device; empty on a platform that support does not know. */
export function supportDiagnostics(facts: DeviceFacts): { diagnostics?: SupportDiagnostics } {
  const { updateId, isEmbeddedLaunch, platformRelease } = facts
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
  return checked.success ? { diagnostics: checked.data } : {}
}
