import type { Headphones } from './types'

/**
 * Phone browsers pause videos themselves when headphones are disconnected. Desktop browsers don't report
 * headphones.
 */
export const headphones: Headphones = { onPause: () => () => {} }
