import { useEffect, useEffectEvent } from 'react'
import { authClient } from '@/client/auth'
import { appActivity } from '@/platform/appActivity'
import { finishSignUp, forgetSignUp } from '@/rules/auth/signUpMemory'
import type { AuthPageState } from './useAuthPageState'
import { useAfterEmailSignIn } from './useAfterEmailSignIn'

/** Returns a function that signs in after the email was verified. It resolves to true if that worked. */
export function useSignInAfterVerification({ form, busy, complete }: AuthPageState) {
  const signedIn = useAfterEmailSignIn(complete)

  async function signInAfterVerification(email: string, password: string): Promise<boolean> {
    const answer = await authClient.signIn.email({ email, password }).catch(() => null) // retried on return to the app
    if (answer?.error?.status === 401) forgetSignUp()
    if (!answer || answer.error) return false
    await signedIn()
    return true
  }

  const onReturn = useEffectEvent(() => {
    if (!busy) void finishSignUp(signInAfterVerification, { foreground: true })
  })
  const waits = form.signUpSent
  useEffect(() => (waits ? appActivity.onChange(active => active && onReturn()) : undefined), [waits])
  return signInAfterVerification
}
