import { createContext } from 'react'
import { StyleSheet } from 'react-native'
import { appSize } from '../appStyles'
import { theme, web } from '../theme'

const SIDE = theme.space[4]

/** The room at both sides of a switch. It is 0 on pages whose other rows begin at the page's margin. */
export const SwitchInset = createContext<number>(SIDE)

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
    paddingHorizontal: SIDE,
  },
  label: { color: web.text1, fontSize: theme.fontSize[16], fontWeight: '700' },
  value: { color: web.text2, fontSize: theme.fontSize[16] },
  help: { color: web.text2, fontSize: theme.fontSize[14], lineHeight: 20 },
})
