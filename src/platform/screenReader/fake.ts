import type { ScreenReader, UseScreenReader } from './types'
import { useReader } from './useReader'

export const screenReader: ScreenReader = {
  isOn: async () => false,
  onChange: () => () => {},
  focus: () => {},
  say: () => {},
  readsAlerts: false,
  open: () => () => {},
  begin: () => {},
  wayBack: () => () => {},
  root: {},
}

export const useScreenReader: UseScreenReader = () => useReader(screenReader)
