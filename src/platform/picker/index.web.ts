import { getDocumentAsync } from 'expo-document-picker'
import type { FilePicker } from './types'

export type { PickedFile, FilePicker } from './types'

/** The files that were chosen since the page loaded. A browser can't read them again after a reload. */
const chosenFiles = new Map<string, File>()

const CHUNK_BYTES = 8_388_608

const sha256 = async (bytes: BufferSource) => new Uint8Array(await crypto.subtle.digest('SHA-256', bytes))

/** Hashes the file in chunks and then hashes their hashes, so that only one chunk is in memory at a time. */
async function digestOf(file: Blob): Promise<string> {
  const digests: number[] = []
  for (let start = 0; start < file.size; start += CHUNK_BYTES) {
    digests.push(...(await sha256(await file.slice(start, start + CHUNK_BYTES).arrayBuffer())))
  }
  const digest = await sha256(new Uint8Array(digests))
  return [...digest].map(byte => byte.toString(16).padStart(2, '0')).join('')
}

function chosenFile(uri: string): File {
  const file = chosenFiles.get(uri)
  if (!file) throw new Error('This file was chosen before the page was loaded.')
  return file
}

export const filePicker: FilePicker = {
  pick: async (types, check) => {
    const { assets } = await getDocumentAsync({ type: [...types], base64: false })
    const [pickedAsset] = assets ?? []
    if (!pickedAsset?.file) return null
    const { uri, file } = pickedAsset
    const { name, size, type } = file
    check?.({ uri, name, size, type: type || null })
    chosenFiles.set(uri, file)
    return { uri, name, size, type: type || null }
  },
  size: async uri => chosenFiles.get(uri)?.size ?? null,
  digest: async uri => {
    const file = chosenFiles.get(uri)
    return file ? digestOf(file) : null
  },
  read: async (uri, start, length) =>
    new Uint8Array(
      await chosenFile(uri)
        .slice(start, start + length)
        .arrayBuffer(),
    ),
  appendToForm: (form, field, { uri, name }, type) =>
    form.append(field, new File([chosenFile(uri)], name, { type })),
  deleteCopy: uri => void chosenFiles.delete(uri),
}
