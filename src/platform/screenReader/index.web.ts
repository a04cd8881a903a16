import type { ScreenReader, UseScreenReader } from './types'
import { useReader } from './useReader'

export type { ScreenReader } from './types'

/** Browsers keep this to themselves. */
export const screenReader: ScreenReader = {
  isOn: async () => false,
  onChange: () => () => {},
  focus: view => view?.focus(),
}

export const useScreenReader: UseScreenReader = () => useReader(screenReader)
