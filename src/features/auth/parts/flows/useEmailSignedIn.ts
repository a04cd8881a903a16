import { useVorda } from '@/client/useVorda'
import { deviceMmp } from '@/features/attribution/deviceMmp'
import { useAppFirstLoginReward } from '@/features/engagement/useAppFirstLoginReward'
import { authSentence } from '@/copy/authError'
import { forgetSignUp } from '@/rules/auth/signUpMemory'
import { saveLastLoginMethod } from './lastLogin'
import type { Auth } from './useAuth'

/** What follows once an email and its password were taken. Fails when the app cannot learn who that is. */
export function useEmailSignedIn(complete: Auth['complete']) {
  const { t, refresh } = useVorda()
  const reward = useAppFirstLoginReward()
  return async function emailSignedIn() {
    forgetSignUp()
    saveLastLoginMethod('email')
    if (!(await refresh())) throw new Error(authSentence('unreachable', t))
    deviceMmp.trackAuth('sign_in')
    reward.authenticated()
    complete()
  }
}
