import { useIsFocused } from 'expo-router'
import { useSyncExternalStore } from 'react'
import { useUpdateDialogOpen } from '@/features/support/useUpdateDialogOpen'
import { appActivity } from '@/platform/appActivity'

/** Whether the shorts are in sight; only then they play and read on. */
export function useClipsLive(): boolean {
  const focused = useIsFocused()
  const appActive = useSyncExternalStore(appActivity.onChange, appActivity.isActive, appActivity.isActive)
  const updateAsked = useUpdateDialogOpen()
  return focused && appActive && !updateAsked
}
