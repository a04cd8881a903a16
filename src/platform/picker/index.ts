import { requireOptionalNativeModule } from 'expo'
import { randomUUID } from 'expo-crypto'
import { getDocumentAsync } from 'expo-document-picker'
import { Directory, File, FileMode, Paths } from 'expo-file-system'
import { copyAsync, getInfoAsync } from 'expo-file-system/legacy'
import type { FilePicker } from './types'

export type { PickedFile, FilePicker } from './types'

/**
 * Size of the parts in which a file is read. Between two parts, the JavaScript thread can render and handle
 * touches.
 */
const SLICE_BYTES = 1_048_576

const yieldThread = () => new Promise<void>(resolve => setTimeout(resolve))

interface FileDigest {
  md5(uri: string): Promise<string | null>
}

/**
 * Null in older builds of the app. They lack this native module, but still receive new JavaScript by
 * over-the-air updates.
 */
const digestModule = requireOptionalNativeModule<FileDigest>('VordaFileDigest')

function deleteCopy(uri: string): void {
  if (!uri.startsWith(Paths.cache.uri)) return
  try {
    new File(uri).delete()
  } catch {} // the system has deleted the file already, or will
}

/**
 * Copies a chosen file, because the app can't access the original any more after a restart. The document
 * picker could copy the file too, but that would block the screen, for minutes if the file is large.
 */
async function copyFile(uri: string, name: string): Promise<string> {
  const folder = new Directory(Paths.cache, 'picked')
  folder.create({ intermediates: true, idempotent: true })
  const [extension = ''] = /\.\w+$/.exec(name) ?? []
  const copy = new File(folder, randomUUID() + extension)
  try {
    await new File(uri).copy(copy)
    // Some cloud drives report a size of 0, which `copy` trusts. `copyAsync` doesn't, but while it copies, the
    // app's requests have to wait.
    if (!copy.size) await copyAsync({ from: uri, to: copy.uri })
    return copy.uri
  } catch (failure) {
    deleteCopy(copy.uri)
    throw failure
  }
}

export const filePicker: FilePicker = {
  pick: async (types, check) => {
    const { assets } = await getDocumentAsync({ type: [...types], copyToCacheDirectory: false })
    const file = assets?.[0]
    if (!file) return null
    const { uri, name, size = null, mimeType = null } = file
    const pickedFile = { uri, name, size, type: mimeType ?? (new File(uri).type || null) }
    check?.(pickedFile)
    return { ...pickedFile, uri: await copyFile(uri, name) }
  },
  size: async uri => {
    const info = await getInfoAsync(uri)
    return info.exists ? info.size : null
  },
  digest: async uri => {
    if (digestModule) return digestModule.md5(uri)
    const info = await getInfoAsync(uri, { md5: true })
    return (info.exists && info.md5) || null
  },
  read: async (uri, start, length) => {
    const handle = new File(uri).open(FileMode.ReadOnly)
    try {
      const bytes = new Uint8Array(length)
      let filled = 0
      handle.offset = start
      while (filled < length) {
        const slice = handle.readBytes(Math.min(SLICE_BYTES, length - filled))
        if (!slice.length) return bytes.slice(0, filled)
        bytes.set(slice, filled)
        filled += slice.length
        await yieldThread()
      }
      return bytes
    } finally {
      handle.close()
    }
  },
  appendToForm: (form, field, { uri, name }, type) => {
    // React Native's `fetch` takes an object like this for a file. The types only know the browser's `Blob`.
    const part: object = { name, type, bytes: () => new File(uri).bytes() }
    form.append(field, part as Blob)
  },
  deleteCopy,
}
