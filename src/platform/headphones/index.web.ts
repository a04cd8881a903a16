import type { Headphones } from './types'

/** Browsers on phones pause videos themselves. Others don't report headphones. */
export const headphones: Headphones = { onPause: () => () => {} }
