import type { TextFiles } from './types'

/** A browser has one folder for what is saved, and takes a file only with its content. */
export const textFiles: TextFiles = {
  chooseFolder: async () => '',
  create: async (_folder, name) => name,
  write: async (name, text) => {
    const link = document.createElement('a')
    link.href = URL.createObjectURL(new Blob([text]))
    link.download = name
    link.click()
    URL.revokeObjectURL(link.href)
  },
  remove: async () => {},
}
