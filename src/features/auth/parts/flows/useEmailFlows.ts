import { router } from 'expo-router'
import { useState } from 'react'
import { ask } from '@/client/ask'
import { authClient } from '@/client/auth'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { useToast } from '@/design/toast/useToast'
import { deviceMmp } from '@/features/attribution/deviceMmp'
import {
  authErrorCode,
  authErrorMessage,
  authErrorTextByKey,
  EARLIER_PASSWORD_ERROR_CODE,
} from '@/copy/authError'
import { AUTH_TEXTS } from '@/rules/auth/authTexts'
import { resendMessage } from '@/rules/auth/deliveryMessage'
import { continueEmailStep } from '@/rules/auth/signInSteps'
import { rememberSignUp } from '@/rules/auth/signUpMemory'
import { validatePassword } from '@/rules/session/validatePassword'
import { throwIfRefused, sendOrThrow, sendWithRetry } from './sendOrThrow'
import { createOneTimeCall } from './createOneTimeCall'
import type { AuthPageState } from './useAuthPageState'
import { useAfterEmailSignIn } from './useAfterEmailSignIn'

const UNVERIFIED = 'EMAIL_NOT_VERIFIED'
const ACCOUNT_EXISTS_CODES = ['USER_ALREADY_EXISTS', 'USER_ALREADY_EXISTS_USE_ANOTHER_EMAIL']
const USED_LINK_CODES = ['INVALID_TOKEN', 'TOKEN_EXPIRED']

/** The response to use when the service refuses a call only because an earlier one has already worked. */
const ALREADY_DONE = { error: null }

/**
 * Returns what the submit button does in each mode, and `resend`, which requests a new verification email.
 */
export function useEmailFlows({
  mode,
  route,
  addresses,
  form,
  busy,
  change,
  start,
  complete,
}: AuthPageState) {
  const { t, locale, viewer, config, refresh, resetSession } = useVorda()
  const say = useWords(AUTH_TEXTS)
  const toast = useToast()
  const finishEmailSignIn = useAfterEmailSignIn(complete)
  const [createAccountOnce] = useState(() => createOneTimeCall(ACCOUNT_EXISTS_CODES))
  const [resetPasswordOnce] = useState(() => createOneTimeCall(USED_LINK_CODES))
  const { secret, confirmation } = form
  const email = form.email.trim()

  /**
   * Throws an error with a message for the viewer if the password is invalid or differs from the repeated
   * one.
   */
  function checkPassword(repeated: string) {
    // Compared with itself, the password can only be too short or too long.
    if (validatePassword(secret, secret)) throw new Error(authErrorTextByKey('invalidPassword', t))
    if (validatePassword(secret, repeated)) throw new Error(authErrorTextByKey('differentPasswords', t))
  }

  const sendVerification = () =>
    sendOrThrow(() => authClient.sendVerificationEmail({ email, callbackURL: addresses.callback }), t)

  async function enterAccessCode() {
    await ask<'developmentAccess'>('/api/dev-access', { body: { code: secret }, ifLost: 'sendAgain' })
    await refresh()
  }

  async function signIn() {
    const response = await sendWithRetry(() => authClient.signIn.email({ email, password: secret }), t)
    change({ needsVerification: authErrorCode(response.error) === UNVERIFIED })
    throwIfRefused(response, t)
    await finishEmailSignIn()
  }

  /**
   * Creates the account, or signs in if an earlier attempt without a response has already created it. Returns
   * true if the viewer is signed in.
   */
  async function createAccountOrSignIn(name: string): Promise<boolean> {
    const account = { email, password: secret, name, callbackURL: addresses.callback }
    const send = () => authClient.signUp.email(account, { query: { locale } })
    // Identifies this attempt. It contains the password, so it is kept only in memory.
    const credentials = `${email} ${secret}`
    let isSignedIn = false
    /**
     * Called if the account exists after a lost response. If the sign-in shows that the password is right,
     * the account is the viewer's, so the sign-up counts as done.
     */
    async function interpretRefusal(unansweredCredentials: readonly string[]) {
      if (!unansweredCredentials.includes(credentials)) return null
      const { error } = await authClient.signIn.email({ email, password: secret })
      isSignedIn = !error
      const isOwnAccount = isSignedIn || authErrorCode(error) === UNVERIFIED
      return isOwnAccount ? ALREADY_DONE : null
    }
    await sendOrThrow(() => createAccountOnce(credentials, { send, interpretRefusal }), t)
    return isSignedIn
  }

  async function signUp() {
    const name = form.name.trim()
    if (!name) throw new Error(authErrorTextByKey('missingName', t))
    checkPassword(secret)
    const isSignedIn = await createAccountOrSignIn(name)
    if (isSignedIn) return finishEmailSignIn()
    deviceMmp.trackAuth('sign_up')
    // Keeps both in memory for a limited time, so that the app can sign in by itself once the viewer has
    // opened the link in the verification email.
    rememberSignUp(email, secret)
    change({ email, secret: '', confirmation: '', signUpSent: true })
    await refresh()
  }

  async function requestReset() {
    await sendOrThrow(() => authClient.requestPasswordReset({ email, redirectTo: addresses.resetLink }), t)
    toast(say('resetRequested'))
  }

  async function resetPassword() {
    checkPassword(confirmation)
    const { token, error } = route
    if (!token || error !== undefined) throw new Error(authErrorTextByKey('unusableReset', t))
    const resetChanges = { secret: '', confirmation: '', resetDone: true }
    const send = () => authClient.resetPassword({ newPassword: secret, token })
    /**
     * The service refuses an expired link, but also one that an earlier request has already used. As the new
     * password may be saved, the form changes as after a success, and the error suggests signing in.
     */
    function interpretRefusal() {
      change(resetChanges)
      return { error: { code: EARLIER_PASSWORD_ERROR_CODE } }
    }
    await sendOrThrow(() => resetPasswordOnce(token, { send, interpretRefusal }), t)
    change(resetChanges)
    // For a guest there is no session to end. Resetting it would delete the unsaved input that is kept for
    // the viewer's next sign-in.
    if (viewer) resetSession()
    toast({ message: say('passwordUpdated'), outlivesSession: true })
  }

  async function verifyEmail() {
    if (route.token) {
      const query = { token: route.token }
      await sendOrThrow(() => authClient.verifyEmail({ query }), t)
      await refresh()
      toast(say('emailVerified'))
    } else {
      await sendVerification()
      toast(say('verificationRequested'))
    }
  }

  function leaveEmailStep() {
    // Null only for an invalid email, because `submit` does nothing while `busy` is true.
    const step = continueEmailStep(form.email, busy)
    change(
      step
        ? { step, email, error: '', showsFailure: false }
        : { error: authErrorMessage({ code: 'INVALID_EMAIL' }, t) },
    )
  }

  const flows = {
    access: enterAccessCode,
    'sign-in': signIn,
    'sign-up': signUp,
    'forgot-password': requestReset,
    'reset-password': resetPassword,
    'verify-email': verifyEmail,
  }

  const onSuccess = mode === 'access' ? () => router.replace('/') : undefined

  return {
    submit() {
      if (busy || mode === 'auth-callback') return
      if (mode !== 'sign-in' || form.step === 'password') void start('submit', flows[mode], onSuccess)
      else if (form.step === 'email') leaveEmailStep()
    },
    resend() {
      if (!email) return
      void start('resend', async () => {
        await sendVerification()
        toast(resendMessage(config?.emailDelivery, t))
      })
    },
  }
}
