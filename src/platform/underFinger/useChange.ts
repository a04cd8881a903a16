import { useLayoutEffect } from 'react'
import type { ChangeUnderFinger } from '@/rules/design/createTapGuard'
import type { UnderFinger } from './types'

/** Tells of what comes up and of what it leaves behind. */
export function useChange({ changed }: UnderFinger, shown: boolean, how?: ChangeUnderFinger) {
  useLayoutEffect(() => {
    if (!shown) return
    changed(how)
    return () => changed()
  }, [changed, shown, how])
}
