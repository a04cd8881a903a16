import { router, useIsFocused, usePathname } from 'expo-router'
import { useNavigation, usePreventRemove } from 'expo-router/react-navigation'
import { useEffect } from 'react'
import { backButton } from '@/platform/backButton'

/** Hands over whatever would take the page away while the flag holds, to be done later or never. */
export function usePreventLeave(active: boolean, hold: (leave: () => void) => void): void {
  const navigation = useNavigation()
  const inFront = useIsFocused()
  const path = usePathname()
  usePreventRemove(active, ({ data: { action } }) => hold(() => navigation.dispatch(action)))
  /** A reload takes along the pages below as well. */
  useEffect(() => (active ? backButton.askBeforeReload() : undefined), [active])
  const held = active && inFront
  useEffect(() => (held ? backButton.onBrowserBack(path, () => router.back()) : undefined), [held, path])
}
