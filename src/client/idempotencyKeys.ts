import { random, type Random } from '@/platform/random'
import { secureStore, type SecureStore } from '@/platform/secureStore'

type Store = Pick<SecureStore, 'getItemAsync' | 'setItemAsync' | 'deleteItemAsync'>

/**
 * Creates idempotency keys for writes. Each key is stored before the first attempt, and deleted when the
 * write has been accepted or refused.
 */
export function createIdempotencyKeys(store: Store, { uuid, sha256 }: Random) {
  /** Hashes the text, because keys of the secure store can't contain a colon. */
  const storageKey = async (scope: string, key: string) => `vorda_intent_${await sha256(`${scope}:${key}`)}`

  return {
    /** Returns the key of a write, the same for every attempt. Calls for the same write must not overlap. */
    async intentKey(scope: string, key: string): Promise<string> {
      const itemKey = await storageKey(scope, key)
      const storedKey = await store.getItemAsync(itemKey)
      if (storedKey) return storedKey
      const newKey = uuid()
      await store.setItemAsync(itemKey, newKey)
      return newKey
    },
    /** Call once the service has accepted or refused the write. */
    async clearIntent(scope: string, key: string): Promise<void> {
      await store.deleteItemAsync(await storageKey(scope, key))
    },
  }
}

export const { intentKey, clearIntent } = createIdempotencyKeys(secureStore, random)
