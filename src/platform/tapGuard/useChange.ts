import { useLayoutEffect } from 'react'
import type { TapGuardCause } from '@/rules/design/createTapGuard'
import type { TapGuard } from './types'

export function useChange({ changed }: TapGuard, shown: boolean, how?: TapGuardCause) {
  useLayoutEffect(() => {
    if (!shown) return
    changed(how)
    return () => changed()
  }, [changed, shown, how])
}
