import { Platform } from 'react-native'
import { shadeAround } from './shadeAround'
import type { IconShadow } from './types'

/** Older versions of Android draw no such shade: there the sign stands on a dark disc. */
const DRAWS_SHADES = Number(Platform.Version) >= 31

export const iconShadow: IconShadow = (radius, color) =>
  DRAWS_SHADES ? shadeAround(radius, color) : { backgroundColor: color, borderRadius: 999 }
