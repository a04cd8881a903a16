import { useIsFocused } from 'expo-router'
import { useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import { appActivity } from '@/platform/appActivity'

/** The viewer for whom previews are drawn, or null while nobody can be looking at them. */
export function usePreviewViewer(): string | null {
  const focused = useIsFocused()
  const foreground = useSyncExternalStore(appActivity.onChange, appActivity.isActive)
  const { viewer } = useVorda()
  return focused && foreground && viewer ? viewer.id : null
}
