import { StyleSheet } from 'react-native'
import { appSize } from '../appStyles'
import { theme, web } from '../theme'

/** How far the pressable area extends beyond the text on each side. */
const SIDE = theme.space[4]

export const settingRowStyles = StyleSheet.create({
  frame: { borderTopWidth: theme.borderWidth[1], borderTopColor: web.line },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: appSize.button.l,
    gap: theme.space[8],
    // Space between a label of two lines and the row's borders.
    paddingVertical: theme.space[8],
    marginHorizontal: -SIDE,
    paddingHorizontal: SIDE,
  },
  label: { color: web.text1, fontSize: theme.fontSize[16], fontWeight: '700' },
  value: { color: web.text2, fontSize: theme.fontSize[16], fontWeight: '400' },
  help: { color: web.text2, fontSize: theme.fontSize[14], lineHeight: 20, fontWeight: '400' },
})
