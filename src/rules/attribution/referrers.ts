import { measurementHosts, ignoredReferrerHosts, webHosts } from './deployment'
import { parsedUrl } from '../parsedUrl'

/**
 * Hosts that visitors only pass through: identity checks, payments, sign-in with another account, and mail.
 */
const DEFAULT_PASSING_HOSTS = `
  checkplus.co.kr niceid.co.kr kmcert.com siren24.com ok-name.co.kr
  mobile-ok.com danal.co.kr mobilians.co.kr billgate.net portone.io
  tosspayments.com inicis.com kcp.co.kr nicepay.co.kr settlebank.co.kr easypay.co.kr
  kakaopay.com pay.naver.com payco.com paypal.com stripe.com pay.google.com
  accounts.google.com appleid.apple.com login.microsoftonline.com
  nid.naver.com accounts.kakao.com access.line.me
  mail.google.com com.google.android.gm mail.naver.com mail.daum.net outlook.live.com mail.yahoo.com
`
  .trim()
  .split(/\s+/)

/**
 * Hosts that don't count as the source of a visit, because visitors only pass through them, such as payment
 * pages.
 */
export const NON_ATTRIBUTING_REFERRER_HOSTS: readonly string[] = Object.freeze([
  ...(ignoredReferrerHosts.length ? ignoredReferrerHosts : DEFAULT_PASSING_HOSTS),
  ...measurementHosts,
])

const SCHEMES = ['https:', 'http:', 'android-app:']

const withoutPort = (host: string) => host.toLowerCase().replace(/:\d+$/, '')

const isInDomains = (host: string, domains: readonly string[]) =>
  domains.some(domain => host === domain || host.endsWith(`.${domain}`))

export function isInternalHost(host: string): boolean {
  const name = withoutPort(host)
  return name === 'localhost' || name === '127.0.0.1' || isInDomains(name, webHosts)
}

/**
 * Returns the host of the website that the visitor came from. Null if it is unknown or belongs to the
 * service.
 */
export function externalReferrerHost(referrer: string | null | undefined): string | null {
  const url = parsedUrl(referrer ?? '')
  if (!url || !SCHEMES.includes(url.protocol)) return null
  const host = url.hostname.toLowerCase()
  return host && !isInternalHost(host) ? host.slice(0, 200) : null
}

export const nonAttributingHost = (host: string | null | undefined): boolean =>
  isInDomains(withoutPort(host ?? '').replace(/\.$/, ''), NON_ATTRIBUTING_REFERRER_HOSTS)

/** Returns the host of the referrer, or null if there is none that counts. */
export function attributingReferrerHost(referrer: string | null | undefined): string | null {
  const host = externalReferrerHost(referrer)
  return nonAttributingHost(host) ? null : host
}
