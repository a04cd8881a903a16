import { getCookie, storageAdapter } from '@better-auth/expo/client'
import { secureStore } from '@/platform/secureStore'

export const COOKIE_PREFIX = 'vorda'

/** The key under which the sign-in library stores the session's cookies. */
export const COOKIES_STORAGE_KEY = `${COOKIE_PREFIX}_cookie`

/**
 * Returns the session's cookies without using the sign-in client, which then doesn't have to load at the
 * app's start.
 */
export const sessionCookies = async (): Promise<string> =>
  getCookie(await storageAdapter(secureStore).getItemAsync(COOKIES_STORAGE_KEY))
