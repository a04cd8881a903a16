import { useVorda } from '@/client/useVorda'
import { deviceMmp } from '@/features/attribution/deviceMmp'
import { useAppFirstLoginReward } from '@/features/engagement/useAppFirstLoginReward'
import { authErrorTextByKey } from '@/copy/authError'
import { forgetSignUp } from '@/rules/auth/signUpMemory'
import { saveLastLoginMethod } from './lastLogin'
import type { AuthPageState } from './useAuthPageState'

/** Returns the function to call after a sign-in with email. It throws when the app can't load the viewer. */
export function useAfterEmailSignIn(complete: AuthPageState['complete']) {
  const { t, refresh } = useVorda()
  const reward = useAppFirstLoginReward()
  return async function finishEmailSignIn() {
    forgetSignUp() // the remembered password is no longer needed
    saveLastLoginMethod('email')
    if (!(await refresh())) throw new Error(authErrorTextByKey('unreachable', t))
    deviceMmp.trackAuth('sign_in')
    reward.authenticated()
    complete()
  }
}
