import { usePathname } from 'expo-router'
import { signInPath } from '@/rules/auth/signInPath'
import { goTo } from './goTo'

/**
 * Returns a function that opens the sign-in page. `signInDestination` decides which page opens after the
 * sign-in.
 */
export function useOpenSignIn(): () => void {
  const path = usePathname()
  return () => goTo(signInPath(path))
}
