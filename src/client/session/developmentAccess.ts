import type { SecureStore } from '@/platform/secureStore'

/** Name of the cookie, and its key in the store. */
const NAME = 'vorda_development_access'
const RECEIVED = new RegExp(`(?:^|,\\s*)${NAME}=([^;]+)`)

/** Stores the cookie that gives this device access to a protected test server. */
export function createDevelopmentAccess(store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync'>) {
  let held: string | null = null

  return {
    /** Returns the given cookie header with the access cookie added. */
    async cookieHeaders(cookie = ''): Promise<string> {
      if (held === null) {
        /** An unreadable cookie counts as missing. */
        const stored = (await store.getItemAsync(NAME).catch(() => null)) ?? ''
        /** A response may have brought a newer cookie meanwhile. */
        held ??= stored
      }
      return [cookie, held].filter(Boolean).join('; ')
    },
    /** Stores the access cookie if a response's "set-cookie" header contains it. */
    async keep(setCookie: string | null) {
      const value = RECEIVED.exec(setCookie ?? '')?.[1]
      if (!value) return
      held = `${NAME}=${value}`
      await store.setItemAsync(NAME, held).catch(() => {
        // The cookie is then lost when the app ends.
      })
    },
  }
}

export type DevelopmentAccess = ReturnType<typeof createDevelopmentAccess>
