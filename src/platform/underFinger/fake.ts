import type { UnderFinger, UseUnderFinger } from './types'
import { useChange } from './useChange'

export type { UnderFinger } from './types'

export const underFinger: UnderFinger = { changed: () => {}, answered: () => {}, root: {} }

export const useUnderFinger: UseUnderFinger = (shown, how) => useChange(underFinger, shown, how)
