import { use, useEffect, useRef } from 'react'
import { usePageInFront } from '../screen/PageInFront'
import { SheetOpen } from './SheetOpen'

/** Holds whether the viewer still looks at what a late answer belongs to: a page, or a sheet that is open over it. */
export function useVisibleRef(open = true) {
  const inFront = usePageInFront()
  const inSight = use(SheetOpen) && open && inFront
  const seen = useRef(false)
  useEffect(() => {
    seen.current = inSight
    return () => void (seen.current = false)
  }, [inSight])
  return seen
}
