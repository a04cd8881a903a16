import { StyleSheet } from 'react-native'
import { vordaTheme } from '@/design/vordaTheme'
import { iconShadow } from '@/platform/iconShadow'

const shade = vordaTheme.color.bg['overlay-half']

/** What the controls on the picture have in common. A shade around white lines keeps them readable on snow. */
export const overVideo = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', ...iconShadow(2, shade) },
  text: { textShadowColor: shade, textShadowOffset: { width: 0, height: 0 }, textShadowRadius: 3 },
  pressed: { opacity: 0.6 },
})
