import { useEffect, useState, type ReactNode } from 'react'
import { afterFrame } from '../navigation/afterFrame'

/**
 * Belongs around what is much to draw in a sheet whose height does not follow its content: the sheet answers the tap
 * with its head, and this is drawn right after. Drawn bit by bit it would come last, as the sheet moves meanwhile.
 */
export function DeferredContent({ children }: { children: ReactNode }) {
  const [drawn, setDrawn] = useState(false)
  useEffect(() => void afterFrame().then(() => setDrawn(true)), [])
  return drawn && children
}
