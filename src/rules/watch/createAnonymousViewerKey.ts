import type { DeviceTextStore } from './textStore'

const KEY = 'vorda_anon_viewer'
const MIN_KEY_LENGTH = 8

/**
 * Returns a function that loads this device's guest key, or creates it the first time. Views by guests are
 * counted with this key.
 */
export function createAnonymousViewerKey(store: DeviceTextStore, uuid: () => string): () => Promise<string> {
  let key: Promise<string> | undefined

  async function loadOrCreate(): Promise<string> {
    const newKey = uuid().replaceAll('-', '')
    try {
      const storedKey = await store.getItemAsync(KEY)
      if (storedKey && storedKey.length >= MIN_KEY_LENGTH) return storedKey
      await store.setItemAsync(KEY, newKey)
    } catch {
      // If the new key can't be stored, it lasts until the app is closed.
    }
    return newKey
  }

  return () => (key ??= loadOrCreate())
}
