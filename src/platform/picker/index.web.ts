import { getDocumentAsync } from 'expo-document-picker'
import type { FilePicker } from './types'

export type { PickedFile, FilePicker } from './types'

/** The files that were chosen since the page loaded. A browser can't read them again after a reload. */
const chosen = new Map<string, File>()

const CHUNK_BYTES = 8_388_608

const sha256 = async (bytes: BufferSource) => new Uint8Array(await crypto.subtle.digest('SHA-256', bytes))

/** Hashes the file in chunks and then hashes their hashes, so that only one chunk is in memory at a time. */
async function digestOf(file: Blob): Promise<string> {
  const digests: number[] = []
  for (let start = 0; start < file.size; start += CHUNK_BYTES) {
    digests.push(...(await sha256(await file.slice(start, start + CHUNK_BYTES).arrayBuffer())))
  }
  const whole = await sha256(new Uint8Array(digests))
  return [...whole].map(byte => byte.toString(16).padStart(2, '0')).join('')
}

function known(uri: string): File {
  const file = chosen.get(uri)
  if (!file) throw new Error('This file was chosen before the page was loaded.')
  return file
}

export const filePicker: FilePicker = {
  pick: async (types, check) => {
    const { assets } = await getDocumentAsync({ type: [...types], base64: false })
    const [picked] = assets ?? []
    if (!picked?.file) return null
    const { uri, file } = picked
    const { name, size, type } = file
    check?.({ uri, name, size, type: type || null })
    chosen.set(uri, file)
    return { uri, name, size, type: type || null }
  },
  size: async uri => chosen.get(uri)?.size ?? null,
  digest: async uri => {
    const file = chosen.get(uri)
    return file ? digestOf(file) : null
  },
  read: async (uri, start, length) =>
    new Uint8Array(
      await known(uri)
        .slice(start, start + length)
        .arrayBuffer(),
    ),
  appendToForm: (form, field, { uri, name }, type) =>
    form.append(field, new File([known(uri)], name, { type })),
  deleteCopy: uri => void chosen.delete(uri),
}
