import { signOut } from '@/client/auth'
import { measurement } from '@/client/measurement'
import { useVorda } from '@/client/useVorda'
import { NativeSignOutError } from '@/copy/errorMessage'

/** Signs the viewer out. It fails with the one error that `errorMessage` has sentences for. */
export function useSignOut(): () => Promise<void> {
  const { resetSession } = useVorda()
  return async () => {
    /** Nothing more may be measured for somebody who wants to leave, whatever becomes of the request. */
    measurement.invalidateMmpSession()
    const { error } = await signOut()
    if (error) throw new NativeSignOutError(error)
    resetSession()
  }
}
