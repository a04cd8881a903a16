import { StyleSheet } from 'react-native'
import { fontWeightOf } from '../theme'
import { vordaTheme } from '../vordaTheme'

const { menu } = vordaTheme.component
const { item, label } = menu.base.enabled

/** Styles of the items in menus and select sheets. */
export const menuItemStyles = StyleSheet.create({
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: item.minHeight,
    paddingHorizontal: item.paddingX,
    borderRadius: item.cornerRadius,
  },
  pressed: { backgroundColor: menu.base.pressed.item.color },
  label: {
    fontSize: label.fontSize,
    lineHeight: label.lineHeight,
    fontWeight: fontWeightOf(label.fontWeight),
    color: label.color,
  },
  danger: menu['tone=danger'].enabled.label,
})
