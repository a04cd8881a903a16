import type { Cookies } from './types'

/** A browser keeps the session itself among them, and frames have none of their own. */
export const cookies: Cookies = { forget: () => {} }
