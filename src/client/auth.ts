import { expoClient } from '@better-auth/expo/client'
import { createAuthClient } from 'better-auth/client'
import { secureStore, type SecureStore } from '@/platform/secureStore'
import { nativeScheme, publicConfig } from './config'
import { nativeFetch } from './fetch'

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
    plugins: [expoClient({ scheme, storagePrefix: 'vorda', storage, disableCache: true })],
  })

export type AppAuth = ReturnType<typeof createAppAuth>

export const authClient = createAppAuth({
  origin: publicConfig.apiOrigin,
  fetch: nativeFetch,
  scheme: nativeScheme,
  storage: secureStore,
})
