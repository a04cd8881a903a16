import { router } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useVorda } from '@/client/useVorda'
import { href } from '@/platform/links'
import { authErrorMessage, isSocialCancel } from '@/copy/authError'
import { finishSignUp, pendingSignUp } from '@/rules/auth/signUpMemory'
import { providerSignIn } from './providerSignIn'
import type { AuthPageState } from './useAuthPageState'
import { useAfterSocialSignIn } from './useAfterSocialSignIn'

type SignIn = Parameters<typeof finishSignUp>[0]

/** Handles the return to the app from a provider's page or through the link in a verification email. */
export function useAuthCallback({ mode, route, addresses, change, complete }: AuthPageState, signIn: SignIn) {
  const { t, refresh } = useVorda()
  const socialSignedIn = useAfterSocialSignIn(complete)
  const handledRef = useRef(false)

  async function finishSignIn() {
    handledRef.current = true
    // Null unless Android ended the app while the provider's page was open.
    const provider = await providerSignIn.finish().catch(() => null) // then the viewer signs in again
    const isSignUpFinished = pendingSignUp() !== null && (await finishSignUp(signIn))
    // A finished sign-up has loaded the viewer. 'browser' resets the app if the account has changed. If the
    // service can't be reached, the app loads the viewer later by itself, so this page closes all the same.
    if (!isSignUpFinished) await refresh('browser')
    if (provider) socialSignedIn(provider)
    else complete() // even if `signIn` has failed
  }

  function goBack() {
    if (router.canGoBack()) router.back()
    else router.replace(href(addresses.signIn))
  }

  const receive = useEffectEvent((errorCode: string | undefined, provider: string | undefined) => {
    if (mode !== 'auth-callback' || handledRef.current) return
    if (errorCode === undefined) void finishSignIn()
    else if (isSocialCancel(errorCode)) goBack()
    else {
      const knownProvider = provider === 'google' || provider === 'apple' ? provider : undefined
      change({ error: authErrorMessage({ code: errorCode }, t, knownProvider) })
    }
  })
  useEffect(() => receive(route.error, route.provider), [route.error, route.provider])
}
