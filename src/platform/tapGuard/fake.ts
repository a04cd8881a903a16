import type { TapGuard, UseTapGuard } from './types'
import { useChange } from './useChange'

export type { TapGuard } from './types'

export const tapGuard: TapGuard = { changed: () => {}, answered: () => {}, root: {} }

export const useTapGuard: UseTapGuard = (shown, how) => useChange(tapGuard, shown, how)
