import { signOut } from '@/client/auth'
import { loadClient } from '@/client/load/loadClient'
import { measurement } from '@/client/measurement'
import { useVorda } from '@/client/useVorda'
import { NativeSignOutError } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { confirmLeaveAllForms } from '@/design/forms/useLeaveGuard'
import { useFailureToastAfterLeaving } from '@/design/toast/useFailureToastAfterLeaving'

/**
 * Returns a function that signs the viewer out. It resolves to false when they want to keep unsaved input,
 * and rejects with an error that `errorMessage` can translate.
 */
export function useSignOut(): () => Promise<boolean> {
  const { locale, resetSession } = useVorda()
  const throwWithToast = useFailureToastAfterLeaving()
  return async () => {
    if (!(await confirmLeaveAllForms(locale))) return false
    // Stops measuring this visit at once, without waiting for the service's response. If the sign-out fails,
    // measuring continues when the app next loads the session.
    measurement.invalidateMmpSession()
    // The service would refuse the running requests after the sign-out.
    void loadClient.cancelQueries()
    const { error } = await signOut()
    if (error) {
      // Loads the data that pages still lack because of `cancelQueries`.
      void loadClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.data === undefined })
      return throwWithToast(message(locale, 'account.signOut'), new NativeSignOutError(error))
    }
    resetSession()
    return true
  }
}
