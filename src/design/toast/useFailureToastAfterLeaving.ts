import { useNavigation } from 'expo-router'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { useIsMounted } from '../useIsMounted'
import { useToast } from './useToast'

/**
 * Returns a function that handles a failure: it shows a toast about `subject` if the viewer has left the
 * page, and always throws the failure again.
 */
export function useFailureToastAfterLeaving() {
  const navigation = useNavigation()
  const isMounted = useIsMounted()
  const { locale } = useVorda()
  const toast = useToast()
  return function throwWithToast(subject: string, failure: unknown): never {
    const isSeen = isMounted() && navigation.isFocused()
    if (!isSeen) toast(`${subject} · ${errorMessage(failure, locale)}`)
    throw failure
  }
}
