import type { TextFiles } from './types'

/** Browsers save all files in one folder, and can't create a file before its content is known. */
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
