import { safeInternalPath } from '@/rules/shell/safeInternalPath'

/** The reasons for an age verification that it still needs to know after a sign-in. */
const KEPT_INTENTS = ['creator', 'settings', 'rent']

/** Where a completed sign-in leads: home, unless an age verification waits for it. */
export function signInDestination(returnTo: string | null | undefined): string {
  const { pathname, searchParams } = new URL(safeInternalPath(returnTo, '/'), 'https://app.invalid')
  if (pathname !== '/verify-age') return '/'
  const intent = searchParams.get('intent') ?? ''
  const next = encodeURIComponent(safeInternalPath(searchParams.get('next'), '/'))
  return `/verify-age?${KEPT_INTENTS.includes(intent) ? `intent=${intent}&` : ''}next=${next}`
}
