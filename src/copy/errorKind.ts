export type ErrorKind =
  'input' | 'sign-in' | 'forbidden' | 'missing' | 'conflict' | 'rate-limited' | 'unavailable' | 'other'

/** Reads a field of a caught value, which may be anything. */
export const fieldOf = (error: unknown, name: string): unknown =>
  typeof error === 'object' && error !== null ? Reflect.get(error, name) : undefined

/** Returns an error's message, or an empty text if it has none. */
export function rawErrorMessage(error: Error): string {
  const text = fieldOf(error, 'message')
  return typeof text === 'string' ? text : ''
}

const PROGRAM_ERRORS = ['EvalError', 'RangeError', 'ReferenceError', 'SyntaxError', 'TypeError', 'URIError']

/** Returns an error's message if it was written for the viewer, or an empty text for a programming error. */
export const viewerMessageOf = (error: Error): string =>
  PROGRAM_ERRORS.includes(error.name) ? '' : rawErrorMessage(error)

const isCode = (value: unknown): value is string =>
  typeof value === 'string' && /^[A-Z][A-Z0-9_]{0,79}$/.test(value)

/** Returns the code of an error. Some errors have the code as their message. */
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

/** Returns the kind of an error by its HTTP status. 0 is a request without a response. */
export function errorKind(status: number | null): ErrorKind {
  if (status === null) return 'other'
  const knownKind = KINDS[status]
  if (knownKind) return knownKind
  if (status >= 500) return 'unavailable'
  return status >= 400 ? 'input' : 'other'
}
