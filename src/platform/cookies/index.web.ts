import type { Cookies } from './types'

/** Does nothing in browsers, where deleting the cookies would also end the viewer's session. */
export const cookies: Cookies = { clear: () => {} }
