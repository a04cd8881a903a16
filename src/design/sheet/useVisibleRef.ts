import { use, useEffect, useRef } from 'react'
import { usePageInFront } from '../screen/PageInFrontContext'
import { SheetOpenContext } from './SheetOpenContext'

/**
 * Returns a ref that is true while the viewer sees the surrounding page or sheet. Check it when a response
 * arrives, before showing something. Pass `open` for a sheet that the component itself opens.
 */
export function useVisibleRef(open = true) {
  const inFront = usePageInFront()
  const isVisible = use(SheetOpenContext) && open && inFront
  const visibleRef = useRef(false)
  useEffect(() => {
    visibleRef.current = isVisible
    return () => void (visibleRef.current = false)
  }, [isVisible])
  return visibleRef
}
