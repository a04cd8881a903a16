import { parsedUrl } from '@/rules/parsedUrl'

const isLoopback = ({ protocol, hostname }: URL) =>
  protocol === 'http:' && (hostname === '127.0.0.1' || hostname === 'localhost')

/**
 * Returns the address that the identity check opens at its end. The app reads the result from its parameters.
 */
export function nativeVerificationCallback(origin: string): string {
  const url = parsedUrl('/verify-age/native-return', origin)
  const isTrusted = url && (url.protocol === 'https:' || isLoopback(url)) && !url.username && !url.password
  if (!isTrusted) throw new Error('INVALID_VERIFICATION_ORIGIN')
  return url.href
}
