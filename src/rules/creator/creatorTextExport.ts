const MIMES: Readonly<Record<string, string>> = {
  csv: 'text/csv',
  srt: 'text/plain',
  vtt: 'text/plain',
  txt: 'text/plain',
}

/**
 * Characters that file systems refuse, control characters, and marks that reverse the direction of the text.
 */
const UNSAFE_CHARACTERS = /[\\/<>:"|?*\u202a-\u202e\u2066-\u2069]|[^\u0020-\u007e\u0080-\uffff]/g

const MAX_RECEIVED_NAME_LENGTH = 1024
const MAX_TEXT_LENGTH = 250_000
const NAME_BYTES = 180

function utf8Length(character: string): number {
  const code = character.codePointAt(0) ?? 0
  if (code < 0x80) return 1
  if (code < 0x800) return 2
  return code < 0x10000 ? 3 : 4
}

/** Cuts a file name to a number of bytes, as file systems count bytes. Characters are never split. */
function cutToBytes(text: string, limit: number): string {
  let shortened = ''
  let bytes = 0
  for (const character of text) {
    bytes += utf8Length(character)
    if (bytes > limit) break
    shortened += character
  }
  return shortened
}

interface TextExport {
  name: string
  text: string
  mime: string
}

/** Returns the file for a text that a web page wants to save, or null when its name or size isn't allowed. */
export function creatorTextExport(name: unknown, text: unknown): TextExport | null {
  if (typeof name !== 'string' || name.length > MAX_RECEIVED_NAME_LENGTH) return null
  if (typeof text !== 'string' || text.length > MAX_TEXT_LENGTH) return null
  const [, baseName = '', ending = ''] = /^(.*)\.(csv|srt|vtt|txt)$/i.exec(name.normalize('NFKC')) ?? []
  const extension = ending.toLowerCase()
  const mime = MIMES[extension]
  if (!mime) return null
  const safeName = cutToBytes(baseName.replace(UNSAFE_CHARACTERS, '_').replace(/^\.+/, '').trim(), NAME_BYTES)
  return { name: `${safeName || 'export'}.${extension}`, text, mime }
}
