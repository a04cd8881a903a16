import { usePathname } from 'expo-router'
import { signInPath } from '@/rules/auth/signInPath'
import { goTo } from './goTo'

/** Opens the sign-in over this page. */
export function useSignIn(): () => void {
  const path = usePathname()
  return () => goTo(signInPath(path))
}
