import type { Cookies } from './types'

/** Does nothing: in browsers, the session is one of the cookies, and frames have no cookies of their own. */
export const cookies: Cookies = { clear: () => {} }
