import type { ScreenReader } from './types'

export type { ScreenReader } from './types'

/** Browsers keep this to themselves. */
export const screenReader: ScreenReader = { isOn: async () => false, onChange: () => () => {} }
