import type { TextFiles } from './types'

/** Texts that were saved, by file name. */
export const savedTexts = new Map<string, string>()

export const textFiles: TextFiles = {
  chooseFolder: async () => 'folder',
  create: async (_folder, name) => {
    savedTexts.set(name, '')
    return name
  },
  write: async (name, text) => void savedTexts.set(name, text),
  remove: async name => void savedTexts.delete(name),
}
