import { useIsFocused } from 'expo-router'
import { useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import { appActivity } from '@/platform/appActivity'

/**
 * Returns the viewer's id. Returns null while the page or the app is in the background, so that private
 * previews are hidden.
 */
export function useForegroundViewerId(): string | null {
  const focused = useIsFocused()
  const foreground = useSyncExternalStore(appActivity.onChange, appActivity.isActive)
  const { viewer } = useVorda()
  return focused && foreground && viewer ? viewer.id : null
}
