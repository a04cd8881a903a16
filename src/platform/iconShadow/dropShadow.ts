import type { IconShadow } from './types'

/** `drop-shadow` follows the outline of the icon. `boxShadow` would follow the box of its view. */
export const dropShadow: IconShadow = (radius, color) => ({
  filter: `drop-shadow(0px 0px ${radius}px ${color})`,
})
