import { useIsFocused, usePathname } from 'expo-router'
import { useState } from 'react'

/**
 * Returns the path of the page that contains the component. Unlike `usePathname`, it does not change when
 * another page opens on top.
 */
export function usePagePath(): string {
  const current = usePathname()
  const focused = useIsFocused()
  const [path, setPath] = useState(current)
  if (focused && path !== current) setPath(current)
  return focused ? current : path
}
