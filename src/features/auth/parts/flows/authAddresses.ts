import { nativeScheme } from '@/client/config'
import { links } from '@/platform/links'
import type { SocialProvider } from '@/copy/authError'
import { signInDestination } from '@/rules/auth/signInDestination'
import { signInPath } from '@/rules/auth/signInPath'
import { safeReturnPath } from '@/rules/session/safeReturnPath'

const formatReturnTo = (path: string) => `returnTo=${encodeURIComponent(path)}`

/**
 * Returns the URLs for the links and redirects of the account pages. `returnTo` is the page from which the
 * viewer came. `destination`, which opens after a sign-in, is the age verification if they came from there,
 * otherwise the home page.
 */
export function authAddresses(returnTo: string | undefined) {
  const returnPath = safeReturnPath(returnTo)
  const returnToParameter = formatReturnTo(returnPath)
  const destination = signInDestination(returnTo)
  const toApp = (page: string) => links.appUrl(nativeScheme, page)
  return {
    destination,
    signIn: signInPath(returnPath),
    signUp: `/sign-up?${returnToParameter}`,
    forgotPassword: `/forgot-password?${returnToParameter}`,
    resetLink: toApp(`reset-password?${returnToParameter}`),
    /** This page completes the sign-in, so it gets the page that opens afterwards. */
    callback: toApp(`auth-callback?${formatReturnTo(destination)}`),
    errorCallback: (provider: SocialProvider) =>
      toApp(`auth-callback?provider=${provider}&${returnToParameter}`),
  }
}
