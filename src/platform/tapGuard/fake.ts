import type { TapGuard, UseTapGuard } from './types'
import { useReportContentChange } from './useReportContentChange'

export type { TapGuard } from './types'

export const tapGuard: TapGuard = { contentChanged: () => {}, taskEnded: () => {}, rootProps: {} }

export const useTapGuard: UseTapGuard = (shown, how) => useReportContentChange(tapGuard, shown, how)
