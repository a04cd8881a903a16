import type { ScreenReader, UseScreenReader } from './types'
import { useReader } from './useReader'

export const screenReader: ScreenReader = {
  isOn: async () => false,
  onChange: () => () => {},
  focus: () => {},
  announce: () => {},
  readsAlerts: false,
  open: () => () => {},
  focusFirst: () => {},
  saveFocus: () => () => {},
  root: {},
}

export const useScreenReader: UseScreenReader = () => useReader(screenReader)
