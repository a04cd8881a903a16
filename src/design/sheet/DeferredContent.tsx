import { useEffect, useState, type ReactNode } from 'react'
import { afterFrame } from '../navigation/afterFrame'

/**
 * Renders long content one frame later, so that a sheet opens at once with its header. The sheet's height
 * must not depend on this content.
 */
export function DeferredContent({ children }: { children: ReactNode }) {
  const [isFrameDrawn, setIsFrameDrawn] = useState(false)
  useEffect(() => void afterFrame().then(() => setIsFrameDrawn(true)), [])
  return isFrameDrawn && children
}
