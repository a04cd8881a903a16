import type { DeviceTextStore } from './textStore'

const KEY = 'vorda_anon_viewer'
const MIN_KEY_LENGTH = 8

/**
 * Returns a function that loads this device's guest key, or creates it the first time. Views by guests are
 * counted with this key.
 */
export function createAnonymousViewerKey(store: DeviceTextStore, uuid: () => string): () => Promise<string> {
  let key: Promise<string> | undefined

  async function find(): Promise<string> {
    const fresh = uuid().replaceAll('-', '')
    try {
      const known = await store.getItemAsync(KEY)
      if (known && known.length >= MIN_KEY_LENGTH) return known
      await store.setItemAsync(KEY, fresh)
    } catch {
      // If the new key can't be stored, it lasts until the app is closed.
    }
    return fresh
  }

  return () => (key ??= find())
}
