import { usePathname } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'

/**
 * Stands, as long as it is open, beside what came up over a page and hangs over every one: it goes when another page
 * opens. Draws nothing, so that what hangs it there is not drawn anew for every page.
 */
export function CloseOnNavigation({ onClose }: { onClose: () => void }) {
  const path = usePathname()
  const [under] = useState(path)
  const leave = useEffectEvent(onClose)
  useEffect(() => {
    if (path !== under) leave()
  }, [path, under])
  return null
}
