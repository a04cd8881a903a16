import { StyleSheet } from 'react-native'
import { KMenu, type KMenuItem, type KMenuProps } from '../kit/KMenu'
import { theme } from '../theme'

export interface MenuAction extends Pick<KMenuItem, 'key' | 'label' | 'disabled' | 'checked'> {
  onPress: () => void
  destructive?: boolean
}

interface ActionMenuProps extends Pick<KMenuProps, 'label' | 'testID' | 'triggerRef' | 'afterDismissKeys'> {
  items: readonly MenuAction[]
  /** Keeps the button within its row. */
  chip?: boolean
}

/** What else can be done with a row or a card, at the end of it. */
export function ActionMenu({ items, chip = false, ...rest }: ActionMenuProps) {
  return (
    <KMenu
      {...rest}
      variant="plain"
      items={items.map(({ onPress, destructive, ...item }) => ({
        ...item,
        onSelect: onPress,
        danger: destructive,
      }))}
      layout={[styles.end, !chip && styles.beyond]}
    />
  )
}

const styles = StyleSheet.create({
  /** Its dots end where the text of the row does. */
  end: { marginLeft: 'auto', marginRight: -theme.space[6] },
  /** A larger target that leaves the text of the row where it is. */
  beyond: { marginVertical: -theme.space[4] },
})
