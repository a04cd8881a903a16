import { useNavigation } from 'expo-router'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { useIsMounted } from '../useIsMounted'
import { useToast } from './useToast'

/**
 * For what fails after its page was left, where nothing else would say so. Called with what it is about where the
 * sentence alone would not tell, it gives what takes the failure and passes it on.
 */
export function useToldElsewhere() {
  const page = useNavigation()
  const isMounted = useIsMounted()
  const { locale } = useVorda()
  const toast = useToast()
  return function tellElsewhere(subject?: string) {
    return (failure: unknown): never => {
      const sentence = errorMessage(failure, locale)
      const isSeen = isMounted() && page.isFocused()
      if (!isSeen) toast(subject ? `${subject} · ${sentence}` : sentence)
      throw failure
    }
  }
}
