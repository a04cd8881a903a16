import type { Folder } from './types'

interface KeyValueStore {
  keys(): Iterable<string>
  get(key: string): string | null
  set(key: string, text: string): void
  delete(key: string): void
}

/** Returns a `Folder` that keeps its files in a key-value store. The keys are the full paths. */
export function createKeyValueFolder(store: KeyValueStore): Folder {
  return {
    read: async path => store.get(path),
    write: async (path, text) => store.set(path, text),
    list: async path => {
      const prefix = path === '' ? '' : `${path}/`
      return [...store.keys()]
        .filter(key => key.startsWith(prefix))
        .map(key => key.slice(prefix.length))
        .filter(name => !name.includes('/'))
    },
    remove: async path => store.delete(path),
  }
}

export function createMemoryFolder(texts = new Map<string, string>()): Folder {
  return createKeyValueFolder({
    keys: () => texts.keys(),
    get: key => texts.get(key) ?? null,
    set: (key, text) => void texts.set(key, text),
    delete: key => void texts.delete(key),
  })
}
