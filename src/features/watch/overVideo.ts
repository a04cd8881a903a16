import { StyleSheet } from 'react-native'
import { vordaTheme } from '@/design/vordaTheme'
import { iconShadow } from '@/platform/iconShadow'

const shade = vordaTheme.color.bg['overlay-half']

/**
 * Styles of the controls over a video. A dark shadow keeps white icons and text readable on bright pictures.
 */
export const overVideo = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', ...iconShadow(2, shade) },
  text: { textShadowColor: shade, textShadowOffset: { width: 0, height: 0 }, textShadowRadius: 3 },
  pressed: { opacity: 0.6 },
})
