import { useNavigation } from 'expo-router'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { useIsMounted } from '../useIsMounted'
import { useToast } from './useToast'

/** For what fails after its page was left, where nothing else would say so: tells what it is about, and passes it on. */
export function useAwayFailureToast() {
  const page = useNavigation()
  const isMounted = useIsMounted()
  const { locale } = useVorda()
  const toast = useToast()
  return function tellElsewhere(subject: string, failure: unknown): never {
    const isSeen = isMounted() && page.isFocused()
    if (!isSeen) toast(`${subject} · ${errorMessage(failure, locale)}`)
    throw failure
  }
}
