import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon } from '../icons/Icon'
import { leadsTo } from '../navigation/leadsTo'
import { theme, weightOf } from '../theme'
import { vordaTheme } from '../vordaTheme'
import type { ControlProps } from './control'

const { base } = vordaTheme.component.listRow
const { root, label: words, end, chevron } = base.enabled

export interface KListRowProps extends ControlProps {
  label: string
  href: string
  /** Stands before the chevron. */
  detail?: ReactNode
}

/** Opens a page of the app. */
export function KListRow({ label, href, detail, onPress, layout, ...rest }: KListRowProps) {
  return (
    <Pressable
      {...leadsTo(href, onPress)}
      {...rest}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, layout]}
    >
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      <View style={styles.end}>
        {detail}
        <Icon name="chevron" {...chevron} />
      </View>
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
    /** Keeps labels of several lines off the lines between the rows. */
    paddingVertical: theme.space[8],
    borderTopWidth: theme.borderWidth[1],
    borderTopColor: root.strokeColor,
  },
  pressed: { backgroundColor: base.pressed.root.color },
  label: { ...words, flexShrink: 1, fontWeight: weightOf(words.fontWeight) },
  end: { flexDirection: 'row', alignItems: 'center', flexShrink: 0, maxWidth: '60%', gap: end.gap },
})

/** For rows that open something else than a page of the app. */
export const listRowLook = { row: styles.row, label: styles.label, chevron }
