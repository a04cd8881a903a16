import { useIsFocused } from 'expo-router'
import { useSyncExternalStore } from 'react'
import { appActivity } from '@/platform/appActivity'

/** True while the hero is in the window, its page has the focus and the app is in the foreground. */
export function useHeroActive(visible: boolean): boolean {
  const focused = useIsFocused()
  const foreground = useSyncExternalStore(appActivity.onChange, appActivity.isActive)
  return focused && foreground && visible
}
