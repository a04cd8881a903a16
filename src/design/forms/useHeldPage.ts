import { router, useIsFocused, usePathname, useRoute } from 'expo-router'
import {
  useNavigation,
  usePreventRemove,
  type NavigationProp,
  type ParamListBase,
} from 'expo-router/react-navigation'
import { useEffect } from 'react'
import { backButton } from '@/platform/backButton'
import { leaveBelow } from '../navigation/leaveBelow'

/** Hands over whatever would take the page away while the flag holds, to be done later or never. */
export function useHeldPage(active: boolean, hold: (leave: () => void) => void): void {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const { key } = useRoute()
  const inFront = useIsFocused()
  const path = usePathname()
  usePreventRemove(active, ({ data: { action } }) => {
    const wasOnTop = navigation.isFocused()
    hold(() => {
      if (wasOnTop && !navigation.isFocused()) leaveBelow(navigation, key, action)
      else navigation.dispatch(action)
    })
  })
  /** A reload takes along the pages below as well. */
  useEffect(() => (active ? backButton.askBeforeReload() : undefined), [active])
  const held = active && inFront
  useEffect(() => (held ? backButton.onBrowserBack(path, () => router.back()) : undefined), [held, path])
}
