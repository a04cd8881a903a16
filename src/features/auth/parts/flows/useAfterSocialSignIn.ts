import { authClient } from '@/client/auth'
import { deviceMmp } from '@/features/attribution/deviceMmp'
import { useAppFirstLoginReward } from '@/features/engagement/useAppFirstLoginReward'
import type { SocialProvider } from '@/copy/authError'
import { isNewAccount } from '@/rules/auth/isNewAccount'
import { saveLastLoginMethod } from './lastLogin'
import type { AuthPageState } from './useAuthPageState'

/**
 * Reports the sign-in to the measurement service. For a new account, also reports a sign-up, because the
 * first sign-in with a provider creates the account.
 */
async function reportSignIn() {
  if (!deviceMmp.snapshot().live) return
  const session = await authClient.getSession().catch(() => null) // then only the sign-in is measured
  if (isNewAccount(session?.data?.user.createdAt, Date.now())) deviceMmp.trackAuth('sign_up')
  deviceMmp.trackAuth('sign_in')
}

/** Returns the function to call after a sign-in with a provider. */
export function useAfterSocialSignIn(complete: AuthPageState['complete']) {
  const reward = useAppFirstLoginReward()
  return function socialSignedIn(provider: SocialProvider) {
    saveLastLoginMethod(provider)
    reward.authenticated()
    complete()
    void reportSignIn()
  }
}
