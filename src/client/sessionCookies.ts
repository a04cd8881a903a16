import { getCookie, storageAdapter } from '@better-auth/expo/client'
import { secureStore } from '@/platform/secureStore'

export const COOKIE_PREFIX = 'vorda'

/** Where the sign-in library keeps the session's cookies. */
export const STORED_COOKIES = `${COOKIE_PREFIX}_cookie`

/** What makes a request the viewer's own. It needs no sign-in library, so a start does without. */
export const sessionCookies = async (): Promise<string> =>
  getCookie(await storageAdapter(secureStore).getItemAsync(STORED_COOKIES))
