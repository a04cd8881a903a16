import { createHash } from 'node:crypto'
import type { PickedFile, FilePicker } from './types'

const contents = new Map<string, Uint8Array<ArrayBuffer>>()
const nextFiles: (PickedFile | null)[] = []

const bytesOf = (uri: string) => contents.get(uri) ?? new Uint8Array()

export function setFileContent(uri: string, content: string | Uint8Array<ArrayBuffer> | null): void {
  if (content === null) contents.delete(uri)
  else contents.set(uri, typeof content === 'string' ? new TextEncoder().encode(content) : content)
}

/** Sets the file that the next `pick` returns; null means that the viewer chose none. */
export const setNextPickedFile = (file: PickedFile | null) => void nextFiles.push(file)

export const filePicker: FilePicker = {
  pick: async (_types, check) => {
    const file = nextFiles.shift() ?? null
    if (file) check?.(file)
    return file
  },
  size: async uri => contents.get(uri)?.length ?? null,
  digest: async uri => (contents.has(uri) ? createHash('md5').update(bytesOf(uri)).digest('hex') : null),
  read: async (uri, start, length) => bytesOf(uri).slice(start, start + length),
  appendToForm: (form, field, { uri, name }, type) =>
    form.append(field, new Blob([bytesOf(uri)], { type }), name),
  deleteCopy: uri => void contents.delete(uri),
}
