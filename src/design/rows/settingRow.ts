import { StyleSheet } from 'react-native'
import { appSize } from '../appStyles'
import { theme, web } from '../theme'

/** How far the part that is pressed reaches past its words, which begin at the margin like all around them. */
const SIDE = theme.space[4]

/** What the rows of a settings list have in common. */
export const settingRow = StyleSheet.create({
  frame: { borderTopWidth: theme.borderWidth[1], borderTopColor: web.line },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: appSize.button.l,
    gap: theme.space[8],
    /** Keeps labels of two lines off the lines between the rows; one line fits without it. */
    paddingVertical: theme.space[8],
    marginHorizontal: -SIDE,
    paddingHorizontal: SIDE,
  },
  label: { color: web.text1, fontSize: theme.fontSize[16], fontWeight: '700' },
  value: { color: web.text2, fontSize: theme.fontSize[16] },
  help: { color: web.text2, fontSize: theme.fontSize[14], lineHeight: 20 },
})
