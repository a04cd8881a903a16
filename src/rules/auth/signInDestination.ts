import { safeInternalPath } from '@/rules/shell/safeInternalPath'

/** Values of `intent` that are passed on to the age verification after the sign-in. */
const KEPT_INTENTS = ['creator', 'settings', 'rent']

/**
 * Returns the page to open after a sign-in: the age verification if the viewer came from there, otherwise the
 * home page.
 */
export function signInDestination(returnTo: string | null | undefined): string {
  const { pathname, searchParams } = new URL(safeInternalPath(returnTo, '/'), 'https://app.invalid')
  if (pathname !== '/verify-age') return '/'
  const intent = searchParams.get('intent') ?? ''
  const encodedNext = encodeURIComponent(safeInternalPath(searchParams.get('next'), '/'))
  return `/verify-age?${KEPT_INTENTS.includes(intent) ? `intent=${intent}&` : ''}next=${encodedNext}`
}
