import { signOut } from '@/client/auth'
import { loadClient } from '@/client/load/loadClient'
import { measurement } from '@/client/measurement'
import { useVorda } from '@/client/useVorda'
import { NativeSignOutError } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { confirmLeaveAll } from '@/design/forms/useLeaveGuard'
import { useAwayFailureToast } from '@/design/toast/useAwayFailureToast'

/**
 * Signs the viewer out; false where they would rather keep what they have not saved. It fails with the one error that
 * `errorMessage` has sentences for.
 */
export function useSignOut(): () => Promise<boolean> {
  const { locale, resetSession } = useVorda()
  const tellElsewhere = useAwayFailureToast()
  return async () => {
    if (!(await confirmLeaveAll(locale))) return false
    /** Nothing more may be measured for somebody who wants to leave, whatever becomes of the request. */
    measurement.invalidateMmpSession()
    /** What is still being read would be refused in the name of somebody who has left. */
    void loadClient.cancelQueries()
    const { error } = await signOut()
    if (error) {
      void loadClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.data === undefined })
      return tellElsewhere(message(locale, 'account.signOut'), new NativeSignOutError(error))
    }
    resetSession()
    return true
  }
}
