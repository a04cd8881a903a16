import { authClient } from '@/client/auth'
import { useVorda } from '@/client/useVorda'
import { authErrorTextByKey, type SocialProvider } from '@/copy/authError'
import { forgetSignUp } from '@/rules/auth/signUpMemory'
import { throwIfRefused, accepted } from './accepted'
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
    const sheet = await signInWithAppleSheet(locale)
    if (!sheet) return null
    throwIfRefused(sheet.answer, t, 'apple')
    return () => void storeAppleAuthorization(sheet.authorizationCode)
  }

  async function signInWithBrowser(provider: SocialProvider) {
    const visit = () =>
      authClient.signIn.social(
        {
          provider,
          callbackURL: addresses.callback,
          errorCallbackURL: addresses.errorCallback(provider),
          ...(mode === 'sign-up' && { requestSignUp: true }),
        },
        { query: { locale } },
      )
    await accepted(() => providerSignIn.during(provider, visit), t, provider)
    return () => {}
  }

  async function signInWith(provider: SocialProvider) {
    forgetSignUp()
    const native = provider === 'apple' && (await nativeAppleAvailable(config?.appleNativeEnabled === true))
    const finish = native ? await signInWithApple() : await signInWithBrowser(provider)
    if (!finish) return
    const reached = await refresh()
    const { data } = await accepted(() => authClient.getSession(), t)
    /** Without a user, the viewer has closed the browser. */
    if (!data?.user) return
    if (!reached) throw new Error(authErrorTextByKey('unreachable', t))
    finish()
    socialSignedIn(provider)
  }

  return function social(provider: SocialProvider) {
    if (available[provider]) void start(provider, () => signInWith(provider))
  }
}
