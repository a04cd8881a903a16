import { useEffect, useRef } from 'react'
import { useVorda } from '@/client/useVorda'
import { mayLeave } from './confirmDiscard'
import { useHeldPage } from './parts/useHeldPage'

/**
 * Asks before the page is left while the flag holds. The answer lets the next leave pass unasked: call it right
 * before leaving after a save.
 */
export function useLeaveGuard(active: boolean): () => void {
  const { locale } = useVorda()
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
    void mayLeave(locale).then(agreed => {
      asking.current = false
      if (agreed && !gone.current) leave()
    })
  })

  return () => void (released.current = true)
}
