import * as Store from 'expo-secure-store'
import type { SecureStore } from './types'

export type { SecureStore } from './types'

export const secureStore: SecureStore = {
  getItem: key => Store.getItem(key),
  setItem: (key, value) => Store.setItem(key, value),
  getItemAsync: key => Store.getItemAsync(key),
  setItemAsync: (key, value) => Store.setItemAsync(key, value),
  deleteItemAsync: key => Store.deleteItemAsync(key),
}
