import type { SecureStore } from '@/platform/secureStore'
import { LAST_LOGIN_METHOD_KEY, readLastLoginMethod, type LoginMethod } from '@/rules/auth/loginMethod'

/** Remembers how this device signed in last, through sign-outs too. It reads the store once, at once. */
export function createLastLogin(store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync'>) {
  let method: LoginMethod | null | undefined

  async function read(): Promise<LoginMethod | null> {
    const stored = await store.getItemAsync(LAST_LOGIN_METHOD_KEY).catch(() => null) // then there is no mark
    /** A sign-in that ended meanwhile knows better. */
    method = method === undefined ? readLastLoginMethod(stored) : method
    return method
  }
  const firstRead = read()

  return {
    /** Undefined until it is known. */
    peekLastLoginMethod: () => method,
    loadLastLoginMethod: () => (method === undefined ? firstRead : Promise.resolve(method)),
    saveLastLoginMethod(next: LoginMethod) {
      method = next
      store.setItemAsync(LAST_LOGIN_METHOD_KEY, next).catch(() => {
        // The mark then lasts until the app ends.
      })
    },
  }
}
