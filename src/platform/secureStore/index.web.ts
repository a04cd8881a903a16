import type { SecureStore } from './types'

export type { SecureStore } from './types'

const PREFIX = 'vorda-secure:'

const getItem = (key: string) => localStorage.getItem(PREFIX + key)
const setItem = (key: string, value: string) => localStorage.setItem(PREFIX + key, value)

export const secureStore: SecureStore = {
  getItem,
  setItem,
  getItemAsync: async key => getItem(key),
  setItemAsync: async (key, value) => setItem(key, value),
  deleteItemAsync: async key => localStorage.removeItem(PREFIX + key),
}
