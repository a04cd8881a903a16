import { useLayoutEffect } from 'react'
import type { TapGuardCause } from '@/rules/design/createTapGuard'
import type { TapGuard } from './types'

export function useReportContentChange({ contentChanged }: TapGuard, shown: boolean, how?: TapGuardCause) {
  useLayoutEffect(() => {
    if (!shown) return
    contentChanged(how)
    return () => contentChanged()
  }, [contentChanged, shown, how])
}
