export type ErrorKind =
  'input' | 'sign-in' | 'forbidden' | 'missing' | 'conflict' | 'rate-limited' | 'unavailable' | 'other'

/** A field of whatever was thrown; only objects have any. */
export const fieldOf = (error: unknown, name: string): unknown =>
  typeof error === 'object' && error !== null ? Reflect.get(error, name) : undefined

/** What an error says of itself, the empty text when it says nothing. */
export function writtenMessage(error: Error): string {
  const text = fieldOf(error, 'message')
  return typeof text === 'string' ? text : ''
}

const PROGRAM_ERRORS = ['EvalError', 'RangeError', 'ReferenceError', 'SyntaxError', 'TypeError', 'URIError']

/** The sentence that was thrown for a reader. A fault of the program has none, whatever it says of itself. */
export const sentenceOf = (error: Error): string =>
  PROGRAM_ERRORS.includes(error.name) ? '' : writtenMessage(error)

const isCode = (value: unknown): value is string =>
  typeof value === 'string' && /^[A-Z][A-Z0-9_]{0,79}$/.test(value)

/** The code of a failure. Some are raised with the bare code as their message. */
export function errorCodeOf(error: unknown): string | null {
  const code = fieldOf(error, 'code')
  if (isCode(code)) return code
  const text = fieldOf(error, 'message')
  return isCode(text) ? text : null
}

export function errorStatusOf(error: unknown): number | null {
  const status = fieldOf(error, 'status')
  return typeof status === 'number' && Number.isInteger(status) ? status : null
}

const KINDS: Readonly<Record<number, ErrorKind>> = {
  0: 'unavailable',
  401: 'sign-in',
  403: 'forbidden',
  404: 'missing',
  409: 'conflict',
  410: 'missing',
  429: 'rate-limited',
}

/** What an HTTP status says about a failure; 0 stands for a request that nobody answered. */
export function errorKind(status: number | null): ErrorKind {
  if (status === null) return 'other'
  const known = KINDS[status]
  if (known) return known
  if (status >= 500) return 'unavailable'
  return status >= 400 ? 'input' : 'other'
}
