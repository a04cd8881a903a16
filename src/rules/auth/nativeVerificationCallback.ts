import { parsedUrl } from '@/rules/parsedUrl'

const isLoopback = ({ protocol, hostname }: URL) =>
  protocol === 'http:' && (hostname === '127.0.0.1' || hostname === 'localhost')

/** Where the identity check leads back to: a page of the service's own website that never loads. */
export function nativeVerificationCallback(origin: string): string {
  const url = parsedUrl('/verify-age/native-return', origin)
  const trusted = url && (url.protocol === 'https:' || isLoopback(url)) && !url.username && !url.password
  if (!trusted) throw new Error('INVALID_VERIFICATION_ORIGIN')
  return url.href
}
