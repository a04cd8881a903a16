import { build } from '@/platform/build'
import { originOfBareUrl } from './http/originOfBareUrl'

export type AppVariant = 'development' | 'preview' | 'production'

export const appVariant = (value: unknown): AppVariant =>
  value === 'preview' || value === 'production' ? value : 'development'

/**
 * The features that this app contains. They are the same for every variant and platform, because the service
 * decides which of them viewers can use.
 */
export const clientFeatures = (_variant: AppVariant, _platform: string) => ({
  commerce: true,
  creatorTools: true,
  googleSignIn: true,
})

interface OriginOptions {
  variant?: AppVariant
  testLoopback?: boolean
  platform?: string
}

/** An Android emulator reaches the computer that it runs on as 10.0.2.2. */
const LOOPBACK = /^http:\/\/(?:localhost|127\.0\.0\.1|(10\.0\.2\.2))(?::\d+)?\/?$/

/**
 * Returns the origin in a setting, or null for an empty one. HTTP is allowed only for a service on the
 * developer's own computer.
 */
export function parseApiOrigin(
  value: string | null | undefined,
  { variant, testLoopback, platform }: OriginOptions = {},
): string | null {
  if (!value?.trim()) return null
  const url = new URL(value)
  const [loopbackUrl, androidEmulatorHost] = LOOPBACK.exec(value) ?? []
  const isReachable = loopbackUrl !== undefined && (!androidEmulatorHost || platform === 'android')
  const allowsHttp = variant === 'development' && testLoopback === true && isReachable
  const origin = url.protocol === 'https:' || allowsHttp ? originOfBareUrl(url) : null
  if (!origin) {
    throw new Error(
      'API origin must be HTTPS without credentials, path or query; HTTP is restricted to opted-in development loopback.',
    )
  }
  return origin
}

const variant = appVariant(build.appVariant)
const originOptions = { variant, testLoopback: build.testLoopback === true, platform: 'android' }

export const publicConfig = {
  apiOrigin: parseApiOrigin(build.apiOrigin, originOptions),
  dataSource: 'http',
  variant,
  features: clientFeatures(variant, 'android'),
} as const

/** Returns the URL of a path on the service's website, or null when the build names no website. */
export function publicWebUrl(path: string): string | null {
  const origin = parseApiOrigin(build.webOrigin, originOptions)
  return origin && new URL(path, origin).href
}

export function publicShareUrl(path: string): string {
  const url = publicWebUrl(path)
  if (!url) throw new Error('Public web address is not configured for sharing.')
  return url
}

const [scheme] = [build.scheme].flat()

/** The scheme of links that open this app. */
export const nativeScheme = scheme || 'vorda-dev'
