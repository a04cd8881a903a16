import { Platform } from 'react-native'
import { dropShadow } from './dropShadow'
import type { IconShadow } from './types'

/** Before version 12, Android can't draw this shadow, so the icon gets a dark disc behind it. */
const CAN_DRAW_SHADOW = Number(Platform.Version) >= 31

export const iconShadow: IconShadow = (radius, color) =>
  CAN_DRAW_SHADOW ? dropShadow(radius, color) : { backgroundColor: color, borderRadius: 999 }
