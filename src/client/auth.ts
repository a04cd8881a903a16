import { expoClient, storageAdapter } from '@better-auth/expo/client'
import { createAuthClient } from 'better-auth/client'
import { secureStore, type SecureStore } from '@/platform/secureStore'
import { answerWithin } from '@/rules/answerWithin'
import { nativeScheme, publicConfig } from './config'
import { nativeFetch } from './fetch'
import { retryOnce } from './http/retryOnce'
import { createAuthFetch, sessionIn } from './session/createAuthFetch'
import { COOKIE_PREFIX, STORED_COOKIES } from './sessionCookies'
import { reportSessionChange } from './signals'

/** Whoever leaves on a dead line waits no longer than this for a second word. */
const SECOND_LOOK_MS = 10_000

interface AuthOptions {
  origin: string | null
  fetch: typeof nativeFetch
  scheme: string
  storage: SecureStore
}

/** Signs people in and keeps their session's cookies on the device. */
export function createAppAuth({ origin, fetch, scheme, storage }: AuthOptions) {
  const storedCookies = (): Promise<string> => auth.getCookie()
  const auth = createAuthClient({
    baseURL: origin ?? undefined,
    fetchOptions: { customFetchImpl: createAuthFetch(fetch, storedCookies) },
    /** The cookies are enough to keep: who is signed in, the app asks the service itself. */
    plugins: [expoClient({ scheme, storagePrefix: COOKIE_PREFIX, storage, disableCache: true })],
  })
  return auth
}

export type AppAuth = ReturnType<typeof createAppAuth>

/**
 * Ends the session. The library forgets it before the service has agreed, so it gets a store that it cannot
 * change; the real one forgets the session afterwards, unless somebody else has signed in. Never fails: what was
 * thrown is answered.
 */
export async function signOutOf(options: AuthOptions): Promise<{ error: unknown }> {
  const { storage } = options
  const readOnly = { ...storage, setItem: () => {}, setItemAsync: async () => {} }
  try {
    const auth = createAppAuth({ ...options, storage: readOnly })
    const leaving = sessionIn(await auth.getCookie())
    const answer = await retryOnce(() => auth.signOut()).catch(async (failure: unknown) => {
      /** Whose answers are lost may be signed out all the same. */
      const now = await answerWithin(auth.getSession(), SECOND_LOOK_MS, failure)
      if (now.error || now.data) throw failure
      return now
    })
    if (!answer.error && sessionIn(await auth.getCookie()) === leaving) {
      await storageAdapter(storage).setItemAsync(STORED_COOKIES, '{}')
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
  const answer = await signOutOf(appOptions)
  /** The service may have ended the session although its answer never came. */
  if (answer.error) reportSessionChange()
  return answer
}
