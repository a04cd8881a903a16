import { usePathname } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'

/**
 * Calls `onClose` when another page opens. Render it beside an open element that floats above all pages. It
 * is a component of its own, so that only this component renders on navigation.
 */
export function CloseOnNavigation({ onClose }: { onClose: () => void }) {
  const path = usePathname()
  const [initialPath] = useState(path)
  const close = useEffectEvent(onClose)
  useEffect(() => {
    if (path !== initialPath) close()
  }, [path, initialPath])
  return null
}
