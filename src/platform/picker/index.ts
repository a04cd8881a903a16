import { getDocumentAsync } from 'expo-document-picker'
import { File, FileMode, Paths } from 'expo-file-system'
import { getInfoAsync } from 'expo-file-system/legacy'
import type { Picker } from './types'

export type { PickedFile, Picker } from './types'

/** Each slice is read on the script thread, which draws and answers touches in between. */
const SLICE_BYTES = 1_048_576

const breathe = () => new Promise<void>(resolve => setTimeout(resolve))

export const picker: Picker = {
  pick: async types => {
    const { assets } = await getDocumentAsync({ type: [...types], copyToCacheDirectory: true })
    const file = assets?.[0]
    if (!file) return null
    const { uri, name, size = null, mimeType = null } = file
    return { uri, name, size, type: mimeType ?? (new File(uri).type || null) }
  },
  size: async uri => {
    const found = await getInfoAsync(uri)
    return found.exists ? found.size : null
  },
  digest: async uri => {
    const found = await getInfoAsync(uri, { md5: true })
    return (found.exists && found.md5) || null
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
        await breathe()
      }
      return bytes
    } finally {
      handle.close()
    }
  },
  addTo: (form, field, { uri, name }, type) => {
    /** What the phone's `fetch` takes for a file; the types know the browser's alone. */
    const part: object = { name, type, bytes: () => new File(uri).bytes() }
    form.append(field, part as Blob)
  },
  discard: uri => {
    if (!uri.startsWith(Paths.cache.uri)) return
    try {
      new File(uri).delete()
    } catch {} // the system has cleared it away, or will
  },
}
