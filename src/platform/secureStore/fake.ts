import type { SecureStore } from './types'

export function createMemoryStore(items = new Map<string, string>()): SecureStore {
  const getItem = (key: string) => items.get(key) ?? null
  const setItem = (key: string, value: string) => void items.set(key, value)
  return {
    getItem,
    setItem,
    getItemAsync: async key => getItem(key),
    setItemAsync: async (key, value) => setItem(key, value),
    deleteItemAsync: async key => void items.delete(key),
  }
}

export const secureStore = createMemoryStore()
