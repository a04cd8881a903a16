import type { ScreenReader } from './types'

export type { ScreenReader } from './types'

export const screenReader: ScreenReader = { isOn: async () => false, onChange: () => () => {} }
