import { router, useIsFocused, usePathname } from 'expo-router'
import { useNavigation, usePreventRemove } from 'expo-router/react-navigation'
import { useEffect } from 'react'
import { backButton } from '@/platform/backButton'

/**
 * While `active`, blocks leaving the page. Calls `onBlocked` with a function that leaves the page after all.
 */
export function usePreventLeave(active: boolean, onBlocked: (leave: () => void) => void): void {
  const navigation = useNavigation()
  const inFront = useIsFocused()
  const path = usePathname()
  usePreventRemove(active, ({ data: { action } }) => onBlocked(() => navigation.dispatch(action)))
  // Asks even when another page is in front, because a reload closes the pages behind it, too.
  useEffect(() => (active ? backButton.askBeforeReload() : undefined), [active])
  // A browser's back button changes the page without asking the router. The router is therefore told to go
  // back instead, which calls `onBlocked`.
  const blocksBack = active && inFront
  useEffect(
    () => (blocksBack ? backButton.onBrowserBack(path, () => router.back()) : undefined),
    [blocksBack, path],
  )
}
