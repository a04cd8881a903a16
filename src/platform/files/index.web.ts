import { createKeyValueFolder } from './createKeyValueFolder'
import type { Files } from './types'

export type { Folder } from './types'

function storedFolder(prefix: string) {
  return createKeyValueFolder({
    keys: () =>
      Object.keys(localStorage)
        .filter(key => key.startsWith(prefix))
        .map(key => key.slice(prefix.length)),
    get: key => localStorage.getItem(prefix + key),
    set: (key, text) => localStorage.setItem(prefix + key, text),
    delete: key => localStorage.removeItem(prefix + key),
  })
}

export const files: Files = {
  documents: storedFolder('vorda-documents:'),
  cache: storedFolder('vorda-cache:'),
}
