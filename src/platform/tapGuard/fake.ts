import type { TapGuard, UseTapGuard } from './types'
import { useContentChange } from './useContentChange'

export type { TapGuard } from './types'

export const tapGuard: TapGuard = { contentChanged: () => {}, taskEnded: () => {}, rootProps: {} }

export const useTapGuard: UseTapGuard = (shown, how) => useContentChange(tapGuard, shown, how)
