import { errorCodeOf } from '@/copy/errorKind'

/** The service runs behind an access gate, and this device has not passed it or has to pass it again. */
export const ACCESS_EXPIRED_CODE = 'DEVELOPMENT_ACCESS_REQUIRED'

/** Pages that open without passing the gate. */
const GATE_PAGES = new Set([
  '/access',
  '/about',
  '/legal',
  '/legal/terms',
  '/legal/account-deletion',
  '/support',
  '/verify-age',
  '/creators',
  '/creators/partners',
  '/creators/partners/sns',
  '/docs',
])

const isGatePage = (path: string) => GATE_PAGES.has(path) || path.startsWith('/docs/')

export const quietOnGatePage = (error: unknown, path: string) =>
  errorCodeOf(error) === ACCESS_EXPIRED_CODE && isGatePage(path)

interface AccessRecovery {
  /** A page that holds unsent input gets a notice in place of a redirect. */
  action: 'redirect' | 'notice'
  href: string
}

export function accessRecovery(
  error: unknown,
  method: string,
  { pathname, search }: { pathname: string; search: string },
  keepPage: (path: string) => boolean = () => false,
): AccessRecovery | null {
  if (errorCodeOf(error) !== ACCESS_EXPIRED_CODE || isGatePage(pathname)) return null
  const reads = ['GET', 'HEAD'].includes(method.toUpperCase())
  return {
    action: reads && !keepPage(pathname) ? 'redirect' : 'notice',
    href: `/access?next=${encodeURIComponent(pathname + search)}`,
  }
}
