import { expoClient, storageAdapter } from '@better-auth/expo/client'
import { createAuthClient } from 'better-auth/client'
import { secureStore, type SecureStore } from '@/platform/secureStore'
import { nativeScheme, publicConfig } from './config'
import { nativeFetch } from './fetch'

const PREFIX = 'vorda'
/** Where the library keeps the session's cookies. */
const COOKIES = `${PREFIX}_cookie`

interface AuthOptions {
  origin: string | null
  fetch: typeof nativeFetch
  scheme: string
  storage: SecureStore
}

/** Signs people in and out and keeps their session's cookies on the device. */
export const createAppAuth = ({ origin, fetch, scheme, storage }: AuthOptions) =>
  createAuthClient({
    baseURL: origin ?? undefined,
    fetchOptions: { customFetchImpl: fetch },
    /** The cookies are enough to keep: who is signed in, the app asks the service itself. */
    plugins: [expoClient({ scheme, storagePrefix: PREFIX, storage, disableCache: true })],
  })

export type AppAuth = ReturnType<typeof createAppAuth>

/**
 * Ends the session. The library forgets it before the service has agreed; a session that holds on there is put
 * back, or the viewer would be signed out on this device alone. Never fails: what was thrown is answered.
 */
export async function signOutOf(auth: AppAuth, storage: SecureStore): Promise<{ error: unknown }> {
  const kept = storageAdapter(storage)
  try {
    const cookies = await kept.getItemAsync(COOKIES)
    const answer = await auth.signOut().catch((error: unknown) => ({ error }))
    if (answer.error && cookies) await kept.setItemAsync(COOKIES, cookies)
    return answer
  } catch (error) {
    return { error }
  }
}

export const authClient = createAppAuth({
  origin: publicConfig.apiOrigin,
  fetch: nativeFetch,
  scheme: nativeScheme,
  storage: secureStore,
})

export const signOut = () => signOutOf(authClient, secureStore)
