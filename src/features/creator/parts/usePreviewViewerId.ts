import { useIsFocused } from 'expo-router'
import { useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import { appActivity } from '@/platform/appActivity'

/** Returns the viewer's id, or null while the page is hidden, so that private previews unmount. */
export function usePreviewViewerId(): string | null {
  const focused = useIsFocused()
  const foreground = useSyncExternalStore(appActivity.onChange, appActivity.isActive)
  const { viewer } = useVorda()
  return focused && foreground && viewer ? viewer.id : null
}
