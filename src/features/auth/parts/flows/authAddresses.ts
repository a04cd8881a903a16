import { nativeScheme } from '@/client/config'
import { links } from '@/platform/links'
import type { SocialProvider } from '@/copy/authError'
import { signInDestination } from '@/rules/auth/signInDestination'
import { signInPath } from '@/rules/auth/signInPath'
import { safeReturnPath } from '@/rules/session/safeReturnPath'

const formatReturnTo = (path: string) => `returnTo=${encodeURIComponent(path)}`

/**
 * Returns the URLs for the links and redirects of the account pages. `destination` is the page that opens
 * after a sign-in.
 */
export function authAddresses(returnTo: string | undefined) {
  const returnToParameter = formatReturnTo(safeReturnPath(returnTo))
  const destination = signInDestination(returnTo)
  const toApp = (page: string) => links.appUrl(nativeScheme, page)
  return {
    destination,
    signIn: signInPath(safeReturnPath(returnTo)),
    signUp: `/sign-up?${returnToParameter}`,
    forgotPassword: `/forgot-password?${returnToParameter}`,
    resetLink: toApp(`reset-password?${returnToParameter}`),
    callback: toApp(`auth-callback?${formatReturnTo(destination)}`),
    errorCallback: (provider: SocialProvider) =>
      toApp(`auth-callback?provider=${provider}&${returnToParameter}`),
  }
}
