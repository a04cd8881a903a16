import { expoClient, storageAdapter } from '@better-auth/expo/client'
import { createAuthClient } from 'better-auth/client'
import { secureStore, type SecureStore } from '@/platform/secureStore'
import { answerWithin } from '@/rules/answerWithin'
import { nativeScheme, publicConfig } from './config'
import { nativeFetch } from './fetch'
import { retryOnce } from './http/retryOnce'
import { createAuthFetch, sessionTokenIn } from './session/createAuthFetch'
import { COOKIE_PREFIX, COOKIES_STORAGE_KEY } from './sessionCookies'
import { reportSessionChange } from './signals'

/** When a sign-out got no response, the app checks for at most this long whether the session has ended. */
const SIGN_OUT_CHECK_MS = 10_000

interface AuthOptions {
  origin: string | null
  fetch: typeof nativeFetch
  scheme: string
  storage: SecureStore
}

/** Creates the sign-in client, which stores the session's cookies on the device. */
export function createAppAuth({ origin, fetch, scheme, storage }: AuthOptions) {
  const storedCookies = (): Promise<string> => auth.getCookie()
  const auth = createAuthClient({
    baseURL: origin ?? undefined,
    fetchOptions: { customFetchImpl: createAuthFetch(fetch, storedCookies) },
    // `disableCache` keeps the sign-in library from caching the session, because the app always asks the
    // service who is signed in.
    plugins: [expoClient({ scheme, storagePrefix: COOKIE_PREFIX, storage, disableCache: true })],
  })
  return auth
}

export type AppAuth = ReturnType<typeof createAppAuth>

/**
 * Signs out, and deletes the stored cookies once the service has confirmed it. The sign-in library would
 * delete them earlier, so it gets a storage that ignores changes. Never throws: an exception is returned as
 * `error`.
 */
export async function signOutWith(options: AuthOptions): Promise<{ error: unknown }> {
  const { storage } = options
  const readOnly = { ...storage, setItem: () => {}, setItemAsync: async () => {} }
  try {
    const auth = createAppAuth({ ...options, storage: readOnly })
    const signedOutToken = sessionTokenIn(await auth.getCookie())
    const answer = await retryOnce(() => auth.signOut()).catch(async (failure: unknown) => {
      // The sign-out may have worked although its responses were lost. It counts as successful if the session
      // no longer exists.
      const session = await answerWithin(auth.getSession(), SIGN_OUT_CHECK_MS, failure)
      if (session.error || session.data) throw failure
      return session
    })
    // `{}` means no cookies. The cookies are kept if a new session has begun in the meantime.
    if (!answer.error && sessionTokenIn(await auth.getCookie()) === signedOutToken) {
      await storageAdapter(storage).setItemAsync(COOKIES_STORAGE_KEY, '{}')
    }
    return answer
  } catch (error) {
    return { error }
  }
}

const appOptions: AuthOptions = {
  origin: publicConfig.apiOrigin,
  fetch: nativeFetch,
  scheme: nativeScheme,
  storage: secureStore,
}

export const authClient = createAppAuth(appOptions)

export async function signOut(): Promise<{ error: unknown }> {
  const answer = await signOutWith(appOptions)
  // The service may have ended the session although its response never arrived.
  if (answer.error) reportSessionChange()
  return answer
}
