import { useIsFocused, usePathname } from 'expo-router'
import { useState } from 'react'

/** The path of this page; it stays while another page, which may be see-through, lies above. */
export function usePagePath(): string {
  const current = usePathname()
  const focused = useIsFocused()
  const [path, setPath] = useState(current)
  if (focused && path !== current) setPath(current)
  return focused ? current : path
}
