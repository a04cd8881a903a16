import type { SecureStore } from '@/platform/secureStore'

/** Names both the cookie and its place in the store. */
const NAME = 'vorda_development_access'
const RECEIVED = new RegExp(`(?:^|,\\s*)${NAME}=([^;]+)`)

/** Keeps the cookie that lets this device through the access gate of a service under development. */
export function createDevelopmentAccess(store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync'>) {
  let held: string | null = null

  return {
    /** A cookie header with the kept cookie after the given ones. */
    async cookieHeaders(cookie = ''): Promise<string> {
      if (held === null) {
        const stored = (await store.getItemAsync(NAME).catch(() => null)) ?? '' // unreadable counts as none
        /** An answer may have brought a newer one meanwhile. */
        held ??= stored
      }
      return [cookie, held].filter(Boolean).join('; ')
    },
    /** Takes the cookie out of an answer's "set-cookie"; an empty one changes nothing. */
    async keep(setCookie: string | null) {
      const value = RECEIVED.exec(setCookie ?? '')?.[1]
      if (!value) return
      held = `${NAME}=${value}`
      await store.setItemAsync(NAME, held).catch(() => {
        // It then lasts until the app ends.
      })
    },
  }
}

export type DevelopmentAccess = ReturnType<typeof createDevelopmentAccess>
