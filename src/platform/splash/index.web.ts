import type { Splash } from './types'

/** Browsers have no splash screen. */
export const splash: Splash = { keep: () => {}, hide: () => {} }
