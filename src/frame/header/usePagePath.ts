import { useIsFocused, usePathname } from 'expo-router'
import { useState } from 'react'

/** Returns the path of the component's own page, also while another page is on top of it. */
export function usePagePath(): string {
  const current = usePathname()
  const focused = useIsFocused()
  const [path, setPath] = useState(current)
  if (focused && path !== current) setPath(current)
  return focused ? current : path
}
