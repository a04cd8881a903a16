import { Directory, File, Paths } from 'expo-file-system'
import type { Files, Folder } from './types'

export type { Folder } from './types'

function folder(root: () => Directory): Folder {
  return {
    read: async path => {
      const file = new File(root(), path)
      return file.exists ? await file.text() : null
    },
    write: async (path, text) => {
      const file = new File(root(), path)
      file.parentDirectory.create({ intermediates: true, idempotent: true })
      file.write(text)
    },
    list: async path => {
      const directory = new Directory(root(), path)
      if (!directory.exists) return []
      return directory
        .list()
        .filter(entry => entry instanceof File)
        .map(file => file.name)
    },
    remove: async path => {
      const file = new File(root(), path)
      if (file.exists) file.delete()
    },
  }
}

export const files: Files = { documents: folder(() => Paths.document), cache: folder(() => Paths.cache) }
