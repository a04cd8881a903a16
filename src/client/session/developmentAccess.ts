import type { SecureStore } from '@/platform/secureStore'

/** Name of the cookie, and its key in the store. */
const NAME = 'vorda_development_access'
const RECEIVED = new RegExp(`(?:^|,\\s*)${NAME}=([^;]+)`)

/** Stores the cookie that gives this device access to a protected test server. */
export function createDevelopmentAccess(store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync'>) {
  let accessCookie: string | null = null

  return {
    /** Returns the given cookie header with the access cookie added. */
    async cookieHeaders(cookie = ''): Promise<string> {
      if (accessCookie === null) {
        // An unreadable cookie counts as missing.
        const storedCookie = (await store.getItemAsync(NAME).catch(() => null)) ?? ''
        // A response may have brought a newer cookie meanwhile.
        accessCookie ??= storedCookie
      }
      return [cookie, accessCookie].filter(Boolean).join('; ')
    },
    /** Stores the access cookie if a response's "set-cookie" header contains it. */
    async keep(setCookie: string | null) {
      const value = RECEIVED.exec(setCookie ?? '')?.[1]
      if (!value) return
      accessCookie = `${NAME}=${value}`
      await store.setItemAsync(NAME, accessCookie).catch(() => {
        // The cookie is then lost when the app ends.
      })
    },
  }
}

export type DevelopmentAccess = ReturnType<typeof createDevelopmentAccess>
