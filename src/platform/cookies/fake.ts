import type { Cookies } from './types'

export const cookies: Cookies = { clear: () => {} }
