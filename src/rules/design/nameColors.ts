const AVATAR_TONES = [
  '#7A5C9E',
  '#B06A4F',
  '#4F7DB0',
  '#5E9E6E',
  '#9E8A4F',
  '#8A4F9E',
  '#4F9E9A',
  '#9E4F64',
  '#6E6E9E',
  '#4F8A9E',
] as const

const CHANNEL_COLORS = ['#E50914', '#B9783F', '#7E4CC2', '#2F9C94', '#3F68C4'] as const

/** Returns the same hash for a name on every device. */
function nameHash(name: string): number {
  let hash = 0
  for (const character of name) hash = (Math.imul(hash, 31) + (character.codePointAt(0) ?? 0)) >>> 0
  return hash
}

const colorOf = <Color>(name: string, colors: readonly [Color, ...Color[]]): Color =>
  colors[nameHash(name) % colors.length] ?? colors[0]

/** The background colour of an avatar that shows an initial instead of a picture. */
export const avatarTone = (name: string): string => colorOf(name, AVATAR_TONES)

export const channelColor = (name: string): string => colorOf(name, CHANNEL_COLORS)
