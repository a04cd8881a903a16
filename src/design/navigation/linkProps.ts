import type { GestureResponderEvent } from 'react-native'
import { links } from '@/platform/links'
import { goTo } from './goTo'

/**
 * Returns the props that make a pressable a link to a page of the app. In a browser they include the page's
 * address, so that Enter, a middle click and the link's menu work.
 */
export const linkProps = (path: string, onPress?: ((event: GestureResponderEvent) => void) | null) => ({
  accessibilityRole: 'link' as const,
  ...links.hrefProps(path),
  onPress(event: GestureResponderEvent) {
    onPress?.(event)
    if (!links.leaveToBrowser(event)) goTo(path)
  },
})
