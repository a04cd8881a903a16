import { useIsFocused } from 'expo-router'
import { useSyncExternalStore } from 'react'
import { appActivity } from '@/platform/appActivity'

export function useHeroActive(visible: boolean): boolean {
  const focused = useIsFocused()
  const foreground = useSyncExternalStore(appActivity.onChange, appActivity.isActive)
  return focused && foreground && visible
}
