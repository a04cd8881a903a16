import { useEffect, useRef } from 'react'
import { usePageInFront } from '../screen/PageInFront'

/** Holds whether the viewer still looks at what a late answer belongs to: a page, or a sheet that is open over it. */
export function useInSight(open = true) {
  const inFront = usePageInFront()
  const seen = useRef(false)
  useEffect(() => {
    seen.current = open && inFront
    return () => void (seen.current = false)
  }, [open, inFront])
  return seen
}
