import { usePathname } from 'expo-router'
import { signInPath } from '@/rules/auth/signInPath'
import { goTo } from './goTo'

/** Returns a function that opens the sign-in page, which leads back to this page. */
export function useOpenSignIn(): () => void {
  const path = usePathname()
  return () => goTo(signInPath(path))
}
