import { authClient } from '@/client/auth'
import { useVorda } from '@/client/useVorda'
import { authErrorTextByKey, type SocialProvider } from '@/copy/authError'
import { forgetSignUp } from '@/rules/auth/signUpMemory'
import { throwIfRefused, sendOrThrow } from './sendOrThrow'
import { nativeAppleAvailable, signInWithAppleSheet, storeAppleAuthorization } from './signInWithAppleSheet'
import { providerSignIn } from './providerSignIn'
import type { AuthPageState } from './useAuthPageState'
import { useAfterSocialSignIn } from './useAfterSocialSignIn'

/**
 * Returns a function that signs in with a provider: in Apple's own sheet if there is one, otherwise in the
 * browser.
 */
export function useSocialSignIn({ mode, addresses, available, start, complete }: AuthPageState) {
  const { t, locale, config, refresh } = useVorda()
  const socialSignedIn = useAfterSocialSignIn(complete)

  /**
   * Returns a function that sends Apple's authorization code to the service. Call it after the sign-in.
   * Returns null if the viewer has closed the sheet.
   */
  async function signInWithApple() {
    const result = await signInWithAppleSheet(locale)
    if (!result) return null
    throwIfRefused(result.response, t, 'apple')
    return () => void storeAppleAuthorization(result.authorizationCode)
  }

  /** Returns a function to call after the sign-in, as `signInWithApple` does. This one does nothing. */
  async function signInWithBrowser(provider: SocialProvider) {
    const openProvider = () =>
      authClient.signIn.social(
        {
          provider,
          callbackURL: addresses.callback,
          errorCallbackURL: addresses.errorCallback(provider),
          ...(mode === 'sign-up' && { requestSignUp: true }),
        },
        { query: { locale } },
      )
    await sendOrThrow(() => providerSignIn.during(provider, openProvider), t, provider)
    return () => {}
  }

  async function signInWith(provider: SocialProvider) {
    forgetSignUp() // otherwise `useAuthCallback` could sign in to the account of an earlier sign-up
    const usesAppleSheet =
      provider === 'apple' && (await nativeAppleAvailable(config?.appleNativeEnabled === true))
    const finish = usesAppleSheet ? await signInWithApple() : await signInWithBrowser(provider)
    if (!finish) return // the viewer has closed Apple's sheet
    const isViewerLoaded = await refresh()
    const { data } = await sendOrThrow(() => authClient.getSession(), t)
    // Without a user, the viewer has closed the browser. That shows no error, even if `refresh` has failed.
    if (!data?.user) return
    if (!isViewerLoaded) throw new Error(authErrorTextByKey('unreachable', t))
    finish()
    socialSignedIn(provider)
  }

  return function social(provider: SocialProvider) {
    if (available[provider]) void start(provider, () => signInWith(provider))
  }
}
