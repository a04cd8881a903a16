import { StorageAccessFramework } from 'expo-file-system/legacy'
import type { TextFiles } from './types'

const { requestDirectoryPermissionsAsync, createFileAsync, writeAsStringAsync, deleteAsync } =
  StorageAccessFramework

/**
 * Android appends an extension when a file's name doesn't match its type, as with subtitles. Such files get a
 * general type, so that their names stay unchanged.
 */
const typeFor = (name: string, mime: string) =>
  /\.(?:csv|txt)$/.test(name) ? mime : 'application/octet-stream'

export const textFiles: TextFiles = {
  chooseFolder: async () => {
    const permission = await requestDirectoryPermissionsAsync()
    return permission.granted ? permission.directoryUri : null
  },
  create: (folder, name, mime) => createFileAsync(folder, name, typeFor(name, mime)),
  write: (file, text) => writeAsStringAsync(file, text),
  remove: file => deleteAsync(file),
}
