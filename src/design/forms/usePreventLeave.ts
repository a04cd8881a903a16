import { router, useIsFocused, usePathname } from 'expo-router'
import { useNavigation, usePreventRemove } from 'expo-router/react-navigation'
import { useEffect } from 'react'
import { backButton } from '@/platform/backButton'

/** While `active`, blocks leaving the page and calls `hold` with a function that leaves it after all. */
export function usePreventLeave(active: boolean, hold: (leave: () => void) => void): void {
  const navigation = useNavigation()
  const inFront = useIsFocused()
  const path = usePathname()
  usePreventRemove(active, ({ data: { action } }) => hold(() => navigation.dispatch(action)))
  /** Does not depend on the focus, as a reload also closes the pages below the top one. */
  useEffect(() => (active ? backButton.askBeforeReload() : undefined), [active])
  const held = active && inFront
  useEffect(() => (held ? backButton.onBrowserBack(path, () => router.back()) : undefined), [held, path])
}
