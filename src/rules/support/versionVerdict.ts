import type { AppVersionPlatformPolicy } from '@/contract/releaseBoard'
import type { PublicConfig } from '@/contract/viewer'

export { localDayKey as localDay } from '../engagement/localDayKey'

const VERSION = /^(?:0|[1-9]\d{0,8})(?:\.(?:0|[1-9]\d{0,8})){2}$/

/** Ends with a slash, so that longer host names such as `play.google.com.example` do not match. */
const STORE_URL_PATTERN = /^https:\/\/(?:apps\.apple\.com|play\.google\.com)\//

const partsOf = (version: unknown): number[] | null =>
  typeof version === 'string' && VERSION.test(version) ? version.split('.').map(Number) : null

/** Compares two versions such as 1.10.0. Returns null if one of them is invalid. */
export function compareVersions(left: unknown, right: unknown): -1 | 0 | 1 | null {
  const leftParts = partsOf(left)
  const rightParts = partsOf(right)
  if (!leftParts || !rightParts) return null
  // Both versions have exactly three parts, as `partsOf` accepts no others.
  for (const [index, leftPart] of leftParts.entries()) {
    const rightPart = rightParts[index] ?? 0
    if (leftPart !== rightPart) return leftPart < rightPart ? -1 : 1
  }
  return 0
}

type PolicyConfig = Readonly<Pick<PublicConfig, 'appVersionPolicy'>>
type Policy = Readonly<Pick<AppVersionPlatformPolicy, 'minimum' | 'recommended' | 'storeUrl'>>

export const platformPolicy = (
  config: PolicyConfig | null | undefined,
  platform: string,
): AppVersionPlatformPolicy | null =>
  platform === 'ios' || platform === 'android' ? (config?.appVersionPolicy?.[platform] ?? null) : null

type VersionVerdict = Readonly<{ kind: 'none' }> | Readonly<{ kind: 'recommend' | 'block'; storeUrl: string }>

/** Returns whether the app should or must be updated. Without a valid store link, the result is 'none'. */
export function versionVerdict(installed: unknown, policy: Policy | null | undefined): VersionVerdict {
  if (!policy || !STORE_URL_PATTERN.test(policy.storeUrl)) return { kind: 'none' }
  const { minimum, recommended, storeUrl } = policy
  if (compareVersions(installed, minimum) === -1) return { kind: 'block', storeUrl }
  return compareVersions(installed, recommended) === -1 ? { kind: 'recommend', storeUrl } : { kind: 'none' }
}

/** True unless an update was already recommended today. `stored` is the day of the last recommendation. */
export const recommendDue = (stored: string | null | undefined, today: string): boolean => stored !== today
