import { StyleSheet } from 'react-native'
import { appSize } from '../appStyles'
import { theme, web } from '../theme'

/** What the rows of a settings list have in common. */
export const settingRow = StyleSheet.create({
  frame: { borderTopWidth: theme.borderWidth[1], borderTopColor: web.line },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: appSize.button.l,
    gap: theme.space[8],
    paddingHorizontal: theme.space[4],
  },
  label: { color: web.text1, fontSize: theme.fontSize[16], fontWeight: '700' },
  value: { color: web.text2, fontSize: theme.fontSize[16] },
  help: { color: web.text2, fontSize: theme.fontSize[14], lineHeight: 20 },
})
