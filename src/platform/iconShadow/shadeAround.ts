import type { IconShadow } from './types'

/** Follows the outline of the sign; a view's own shadow would follow its box. */
export const shadeAround: IconShadow = (radius, color) => ({
  filter: `drop-shadow(0px 0px ${radius}px ${color})`,
})
