import type { SecureStore } from '@/platform/secureStore'
import { LAST_LOGIN_METHOD_KEY, readLastLoginMethod, type LoginMethod } from '@/rules/auth/loginMethod'

/**
 * Remembers the last sign-in method of this device, even after a sign-out. Reads the store only once, when
 * created.
 */
export function createLastLoginMethodStore(store: Pick<SecureStore, 'getItemAsync' | 'setItemAsync'>) {
  let method: LoginMethod | null | undefined

  async function read(): Promise<LoginMethod | null> {
    const storedMethod = await store.getItemAsync(LAST_LOGIN_METHOD_KEY).catch(() => null) // then no button is marked
    // A sign-in that ended during the read is newer than the stored method.
    if (method === undefined) method = readLastLoginMethod(storedMethod)
    return method
  }
  const firstRead = read()

  return {
    /** Undefined until the store has been read. */
    peekLastLoginMethod: () => method,
    loadLastLoginMethod: () => (method === undefined ? firstRead : Promise.resolve(method)),
    saveLastLoginMethod(next: LoginMethod) {
      method = next
      store.setItemAsync(LAST_LOGIN_METHOD_KEY, next).catch(() => {
        // The method is then forgotten when the app closes.
      })
    },
  }
}
