import { useEffect, useRef } from 'react'

const DOUBLE_TAP_MS = 300

/**
 * Answers whether a press on the backdrop counts: the second tap of two on what opened it does not, nor does
 * any while it slides in.
 */
export function usePastDoubleTap(open: boolean): () => boolean {
  const past = useRef(false)
  useEffect(() => {
    if (!open) return
    const timer = setTimeout(() => (past.current = true), DOUBLE_TAP_MS)
    return () => {
      clearTimeout(timer)
      past.current = false
    }
  }, [open])
  return () => past.current
}
