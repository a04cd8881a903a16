import { authClient } from '@/client/auth'
import { deviceMmp } from '@/features/attribution/deviceMmp'
import { useAppFirstLoginReward } from '@/features/engagement/useAppFirstLoginReward'
import type { SocialProvider } from '@/copy/authError'
import { isNewAccount } from '@/rules/auth/isNewAccount'
import { saveLastLoginMethod } from './lastLogin'
import type { Auth } from './useAuth'

/** A provider's first visit makes the account, which only its age tells. Reported after the page has moved on. */
async function reportSignIn() {
  if (!deviceMmp.snapshot().live) return
  const session = await authClient.getSession().catch(() => null) // then only the sign-in counts
  if (isNewAccount(session?.data?.user.createdAt, Date.now())) deviceMmp.trackAuth('sign_up')
  deviceMmp.trackAuth('sign_in')
}

/** What follows once a provider has signed somebody in. */
export function useSocialSignedIn(complete: Auth['complete']) {
  const reward = useAppFirstLoginReward()
  return function socialSignedIn(provider: SocialProvider) {
    saveLastLoginMethod(provider)
    reward.authenticated()
    complete()
    void reportSignIn()
  }
}
