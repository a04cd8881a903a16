import { StyleSheet } from 'react-native'
import { appRadius, appText } from '../appStyles'
import { theme, web } from '../theme'
import { sheetLook } from './sheetLook'

/** Styles of a dialog in the middle of the screen. */
export const dialogStyles = StyleSheet.create({
  scrim: sheetLook.scrim,
  room: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: web.gutter },
  card: {
    width: '100%',
    maxWidth: 480,
    gap: theme.space[12],
    padding: theme.space[20],
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
    pointerEvents: 'auto',
  },
  title: { ...appText.headline, color: web.text1 },
})
