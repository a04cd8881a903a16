import { createHash } from 'node:crypto'

/** Returns a UUID that depends only on the names, so links and saved progress still work after a restart. */
export function sampleId(...names: (string | number)[]) {
  const hex = createHash('sha1').update(names.join('/')).digest('hex')
  const variant = ((parseInt(hex.charAt(16), 16) & 3) | 8).toString(16)
  return [
    hex.slice(0, 8),
    hex.slice(8, 12),
    `5${hex.slice(13, 16)}`,
    `${variant}${hex.slice(17, 20)}`,
    hex.slice(20, 32),
  ].join('-')
}
