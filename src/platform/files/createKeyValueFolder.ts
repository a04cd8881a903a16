import type { Folder } from './types'

interface Shelf {
  keys(): Iterable<string>
  get(key: string): string | null
  set(key: string, text: string): void
  delete(key: string): void
}

/** Returns a `Folder` that keeps its files in a key-value store. The keys are the full paths. */
export function createKeyValueFolder(shelf: Shelf): Folder {
  return {
    read: async path => shelf.get(path),
    write: async (path, text) => shelf.set(path, text),
    list: async path => {
      const inside = path === '' ? '' : `${path}/`
      return [...shelf.keys()]
        .filter(key => key.startsWith(inside))
        .map(key => key.slice(inside.length))
        .filter(name => !name.includes('/'))
    },
    remove: async path => shelf.delete(path),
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
