import { useEffect, useEffectEvent } from 'react'
import { authClient } from '@/client/auth'
import { appActivity } from '@/platform/appActivity'
import { finishSignUp, forgetSignUp } from '@/rules/auth/signUpMemory'
import type { AuthPageState } from './useAuthPageState'
import { useAfterEmailSignIn } from './useAfterEmailSignIn'

/** Returns a function that signs in after the email was verified. It resolves to true if that worked. */
export function useSignInAfterVerification({ form, busy, complete }: AuthPageState) {
  const finishEmailSignIn = useAfterEmailSignIn(complete)

  async function signInAfterVerification(email: string, password: string): Promise<boolean> {
    const response = await authClient.signIn.email({ email, password }).catch(() => null) // returns false below
    if (response?.error?.status === 401) forgetSignUp() // another attempt would be refused as well
    if (!response || response.error) return false
    await finishEmailSignIn()
    return true
  }

  // The viewer may have opened the link in the email while they were in another app.
  const onReturn = useEffectEvent(() => {
    if (!busy) void finishSignUp(signInAfterVerification, { foreground: true })
  })
  const isWaiting = form.signUpSent
  useEffect(() => (isWaiting ? appActivity.onChange(active => active && onReturn()) : undefined), [isWaiting])
  return signInAfterVerification
}
