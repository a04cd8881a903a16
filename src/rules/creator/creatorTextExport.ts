const MIMES: Readonly<Record<string, string>> = {
  csv: 'text/csv',
  srt: 'text/plain',
  vtt: 'text/plain',
  txt: 'text/plain',
}

/** What no file system takes, control characters, and marks that turn the direction of writing around. */
const UNFIT = /[\\/<>:"|?*\u202a-\u202e\u2066-\u2069]|[^\u0020-\u007e\u0080-\uffff]/g

const NAME_BYTES = 180

function utf8Length(character: string): number {
  const code = character.codePointAt(0) ?? 0
  if (code < 0x80) return 1
  if (code < 0x800) return 2
  return code < 0x10000 ? 3 : 4
}

/** File systems count a name's bytes; a character is kept whole or left out. */
function cutToBytes(text: string, limit: number): string {
  let kept = ''
  let bytes = 0
  for (const character of text) {
    bytes += utf8Length(character)
    if (bytes > limit) break
    kept += character
  }
  return kept
}

interface TextExport {
  name: string
  text: string
  mime: string
}

/** The file for a text that a web page hands over to be saved, or null for anything else. */
export function creatorTextExport(name: unknown, text: unknown): TextExport | null {
  if (typeof name !== 'string' || name.length > 1024) return null
  if (typeof text !== 'string' || text.length > 250_000) return null
  const [, written = '', ending = ''] = /^(.*)\.(csv|srt|vtt|txt)$/i.exec(name.normalize('NFKC')) ?? []
  const extension = ending.toLowerCase()
  const mime = MIMES[extension]
  if (!mime) return null
  const base = cutToBytes(written.replace(UNFIT, '_').replace(/^\.+/, '').trim(), NAME_BYTES)
  return { name: `${base || 'export'}.${extension}`, text, mime }
}
