import type { Headphones } from './types'

/** Phones' browsers pause by themselves, and no other tells. */
export const headphones: Headphones = { onPause: () => () => {} }
