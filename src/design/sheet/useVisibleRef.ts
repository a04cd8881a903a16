import { use, useEffect, useRef } from 'react'
import { usePageInFront } from '../screen/PageInFrontContext'
import { SheetOpenContext } from './SheetOpenContext'

/**
 * Returns a ref that is true while the viewer sees the surrounding page or sheet. Check it when a response
 * arrives, before showing something. Pass `open` for a sheet that the component itself opens.
 */
export function useVisibleRef(open = true) {
  const inFront = usePageInFront()
  const inSight = use(SheetOpenContext) && open && inFront
  const seen = useRef(false)
  useEffect(() => {
    seen.current = inSight
    return () => void (seen.current = false)
  }, [inSight])
  return seen
}
