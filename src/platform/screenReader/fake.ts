import type { ScreenReader, UseScreenReader } from './types'
import { useIsScreenReaderOn } from './useIsScreenReaderOn'

export const screenReader: ScreenReader = {
  isOn: async () => false,
  onChange: () => () => {},
  focus: () => {},
  announce: () => {},
  readsAlerts: false,
  trackPanel: () => () => {},
  focusFirst: () => {},
  saveFocus: () => () => {},
  rootProps: {},
}

export const useScreenReader: UseScreenReader = () => useIsScreenReaderOn(screenReader)
