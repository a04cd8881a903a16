import { StyleSheet } from 'react-native'
import { appText } from '@/design/appStyles'
import { kit, theme, web } from '@/design/theme'

/** Styles of a cover that hides the video and offers one main button. */
export const coverStyles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[8],
    paddingHorizontal: theme.space[24],
    backgroundColor: web.scrim,
  },
  title: { ...appText.title, maxWidth: '100%', color: web.text1, textAlign: 'center' },
  text: { ...appText.label, maxWidth: '100%', color: web.text2, textAlign: 'center' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[8],
    minWidth: 180,
    minHeight: 44,
    paddingHorizontal: theme.space[20],
    borderRadius: kit.radius.pill,
    backgroundColor: web.brand,
  },
  pressed: { backgroundColor: web.brandPress },
  label: { ...appText.label, fontWeight: '700', color: web.onBrand },
})
