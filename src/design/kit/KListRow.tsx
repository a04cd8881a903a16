import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon } from '../icons/Icon'
import { linkProps } from '../navigation/linkProps'
import { theme, fontWeightOf } from '../theme'
import { useLargeText } from '../useLargeText'
import { vordaTheme } from '../vordaTheme'
import type { ControlProps } from './control'

const { base } = vordaTheme.component.listRow
const { root, label: labelStyle, chevron } = base.enabled

interface KListRowProps extends ControlProps {
  label: string
  href: string
  /** Shown before the chevron, or below the label when there is no room. */
  detail?: ReactNode
}

/** A row in a list that opens a page of the app. */
export function KListRow({ label, href, detail, onPress, layout, ...rest }: KListRowProps) {
  const lines = useLargeText() ? 2 : 1
  return (
    <Pressable
      {...linkProps(href, onPress)}
      {...rest}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, layout]}
    >
      <View style={styles.words}>
        <Text numberOfLines={lines} style={styles.label}>
          {label}
        </Text>
        {detail}
      </View>
      <Icon name="chevron" {...chevron} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: root.minHeight,
    gap: root.gap,
    // Space between a label of several lines and the row's borders.
    paddingVertical: theme.space[8],
    borderTopWidth: theme.borderWidth[1],
    borderTopColor: root.strokeColor,
  },
  pressed: { backgroundColor: base.pressed.root.color },
  label: { ...labelStyle, flexShrink: 1, fontWeight: fontWeightOf(labelStyle.fontWeight) },
  words: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: root.gap,
    rowGap: theme.space[4],
  },
})

/** Styles for rows that do something other than open a page of the app. */
export const listRowStyles = { row: styles.row, label: styles.label, chevron }
