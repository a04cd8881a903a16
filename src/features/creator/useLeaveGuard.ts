import { useEffect, useRef } from 'react'
import { mayLeave } from './confirmDiscard'
import { useHeldPage } from './parts/useHeldPage'
import { useStudioText } from './useStudioText'

/**
 * Asks before the page is left while the flag holds. The answer lets the next leave pass unasked: call it right
 * before leaving after a save.
 */
export function useLeaveGuard(active: boolean): () => void {
  const t = useStudioText()
  const released = useRef(false)
  const asking = useRef(false)
  const gone = useRef(false)

  useEffect(() => {
    gone.current = false
    return () => void (gone.current = true)
  }, [])

  useHeldPage(active, leave => {
    if (released.current) {
      released.current = false
      leave()
      return
    }
    if (asking.current) return
    asking.current = true
    void mayLeave(t).then(agreed => {
      asking.current = false
      if (agreed && !gone.current) leave()
    })
  })

  return () => void (released.current = true)
}
