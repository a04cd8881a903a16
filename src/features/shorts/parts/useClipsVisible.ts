import { useIsFocused } from 'expo-router'
import { useSyncExternalStore } from 'react'
import { useUpdateDialogOpen } from '@/features/support/useUpdateDialogOpen'
import { appActivity } from '@/platform/appActivity'

/** True while the shorts are visible. Only then they play and load more. */
export function useClipsVisible(): boolean {
  const focused = useIsFocused()
  const appActive = useSyncExternalStore(appActivity.onChange, appActivity.isActive, appActivity.isActive)
  const updateDialogOpen = useUpdateDialogOpen()
  return focused && appActive && !updateDialogOpen
}
