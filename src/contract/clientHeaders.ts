import { z } from 'zod'
import { lazySchema } from './lazySchema'
import { RICH_NOTICES_FEATURE } from './notices'
import { PROGRESS_SYNC_FEATURE } from './viewing'

export const CLIENT_APP_VERSION_HEADER = 'x-vorda-app-version'
export const CLIENT_FEATURES_HEADER = 'x-vorda-features'
const FEATURES_HEADER_LENGTH_MAX = 512

export const CLIENT_FEATURES = [
  'episode-specials',
  'post-notifications',
  'signed-images',
  'app-version-policy',
  'follow-news-info',
  'extended-ui-locales',
] as const
export type ClientFeature = (typeof CLIENT_FEATURES)[number]

/** Sent by clients that support the starter bonus in the web coin checkout. */
export const COIN_TOSS_STARTER_FEATURE = 'coin-toss-starter-v1'

/** All feature names that the service knows. A client sends those that it supports. */
export const KNOWN_CLIENT_FEATURES = [
  ...CLIENT_FEATURES,
  PROGRESS_SYNC_FEATURE,
  RICH_NOTICES_FEATURE,
  COIN_TOSS_STARTER_FEATURE,
] as const
export type KnownClientFeature = (typeof KNOWN_CLIENT_FEATURES)[number]

const isKnownFeature = (name: string): name is KnownClientFeature =>
  KNOWN_CLIENT_FEATURES.some(feature => feature === name)

const VERSION_PART_MAX = 2_147_483_647
const versionParts = (version: string) => version.split('.').map(Number)

const isAppVersion = (text: string) =>
  text.length <= 32 &&
  /^(0|[1-9]\d*)\.(0|[1-9]\d*)\.(0|[1-9]\d*)$/.test(text) &&
  versionParts(text).every(part => part <= VERSION_PART_MAX)

export const clientAppVersionSchema = lazySchema(() => z.string().refine(isAppVersion))

export const clientFeaturesHeaders = lazySchema(() =>
  z
    .strictObject({ [CLIENT_FEATURES_HEADER]: z.string().max(FEATURES_HEADER_LENGTH_MAX).optional() })
    .describe(
      `Comma-separated client features: ${CLIENT_FEATURES.join(', ')}. Other names are ignored. Without the header the client counts as an installed app older than the header.`,
    ),
)

export const clientFeaturesInput = lazySchema(() => z.array(z.enum(CLIENT_FEATURES)).max(20))

export function parseClientAppVersion(value: unknown): string | null {
  return typeof value === 'string' && isAppVersion(value) ? value : null
}

export function clientAppVersionAtLeast(version: unknown, minimum: unknown): boolean {
  const installedVersion = parseClientAppVersion(version)
  const requiredVersion = parseClientAppVersion(minimum)
  if (installedVersion === null || requiredVersion === null) return false
  const requiredParts = versionParts(requiredVersion)
  for (const [index, part] of versionParts(installedVersion).entries()) {
    const requiredPart = requiredParts[index] ?? 0
    if (part !== requiredPart) return part > requiredPart
  }
  return true
}

export function parseClientFeatures(header: string | null | undefined): Set<KnownClientFeature> {
  if (!header || header.length > FEATURES_HEADER_LENGTH_MAX) return new Set()
  const names = header.split(',').map(name => name.trim().toLowerCase())
  return new Set(names.filter(isKnownFeature))
}

export function clientFeaturesHeaderValue(features: readonly string[] = CLIENT_FEATURES): string {
  return [...new Set(features.filter(isKnownFeature))].join(',')
}
