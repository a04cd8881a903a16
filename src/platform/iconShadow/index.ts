import { Platform } from 'react-native'
import { shadeAround } from './shadeAround'
import type { IconShadow } from './types'

/** Before version 12, Android can't draw this shadow, so the icon gets a dark disc behind it. */
const DRAWS_SHADES = Number(Platform.Version) >= 31

export const iconShadow: IconShadow = (radius, color) =>
  DRAWS_SHADES ? shadeAround(radius, color) : { backgroundColor: color, borderRadius: 999 }
