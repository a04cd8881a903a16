import { errorCodeOf } from '@/copy/errorKind'

/**
 * The protected test server sends this error code when a device has no access. The viewer then has to enter
 * an access code.
 */
export const ACCESS_EXPIRED_CODE = 'DEVELOPMENT_ACCESS_REQUIRED'

/** Pages that open without an access code. */
const PAGES_WITHOUT_GATE = new Set([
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

const opensWithoutGate = (path: string) => PAGES_WITHOUT_GATE.has(path) || path.startsWith('/docs/')

export const quietOnGatePage = (error: unknown, path: string) =>
  errorCodeOf(error) === ACCESS_EXPIRED_CODE && opensWithoutGate(path)

interface AccessRecovery {
  /** 'notice' keeps a page with unsent input open and shows a message instead of redirecting. */
  action: 'redirect' | 'notice'
  href: string
}

/**
 * Returns how to ask for an access code when the test server refuses a call without one. Returns null for
 * other errors, and on pages that need no code.
 */
export function accessRecovery(
  error: unknown,
  method: string,
  { pathname, search }: { pathname: string; search: string },
  keepPage: (path: string) => boolean = () => false,
): AccessRecovery | null {
  if (errorCodeOf(error) !== ACCESS_EXPIRED_CODE || opensWithoutGate(pathname)) return null
  const isRead = ['GET', 'HEAD'].includes(method.toUpperCase())
  return {
    /** After a failed write, a redirect would lose what the viewer has entered. */
    action: isRead && !keepPage(pathname) ? 'redirect' : 'notice',
    href: `/access?next=${encodeURIComponent(pathname + search)}`,
  }
}
