export const SHORT_CODE_ALPHABET = 'abcdefghijklmnopqrstuvwxyz0123456789'
export const SHORT_CODE_PATTERN = /^[a-z0-9]{8}$/

const CODE_LENGTH = 8

export const shortLinkUrl = (origin: string, code: string) => `${origin.replace(/\/+$/, '')}/go/${code}`

export function shortCodeFromBytes(bytes: ArrayLike<number>): string {
  if (bytes.length < CODE_LENGTH) throw new RangeError('SHORT_CODE_BYTES')
  const characters = Array.from({ length: CODE_LENGTH }, (_, index) =>
    SHORT_CODE_ALPHABET.charAt((bytes[index] ?? 0) % SHORT_CODE_ALPHABET.length),
  )
  return characters.join('')
}
