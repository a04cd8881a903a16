import { useVorda } from '@/client/useVorda'
import { deviceMmp } from '@/features/attribution/deviceMmp'
import { useAppFirstLoginReward } from '@/features/engagement/useAppFirstLoginReward'
import { forgetSignUp } from '@/rules/auth/signUpMemory'
import { saveLastLoginMethod } from './lastLogin'
import type { Auth } from './useAuth'

/** What follows once an email and its password were taken. */
export function useEmailSignedIn(complete: Auth['complete']) {
  const { refresh } = useVorda()
  const reward = useAppFirstLoginReward()
  return async function emailSignedIn() {
    forgetSignUp()
    saveLastLoginMethod('email')
    await refresh()
    deviceMmp.trackAuth('sign_in')
    reward.authenticated()
    complete()
  }
}
