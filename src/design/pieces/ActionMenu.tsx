import { StyleSheet } from 'react-native'
import { KMenu, type KMenuItem, type KMenuProps } from '../kit/KMenu'
import { theme } from '../theme'

export interface MenuAction extends Pick<KMenuItem, 'key' | 'label' | 'disabled' | 'checked'> {
  onPress: () => void
  destructive?: boolean
}

interface ActionMenuProps extends Pick<KMenuProps, 'label' | 'testID' | 'triggerRef' | 'afterDismissKeys'> {
  items: readonly MenuAction[]
  /**
   * True in a row of chips, which becomes as high as the button. In other rows, the button overlaps the lines
   * above and below.
   */
  chip?: boolean
}

/** The menu with more actions at the end of a row or card. */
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
      // Overlaps the lines around it, so that the row does not get higher. Chips are as high as the button.
      layout={[styles.end, !chip && styles.overlapping]}
    />
  )
}

const styles = StyleSheet.create({
  /** Aligns the button's three dots with the end of the row's text. */
  end: { marginLeft: 'auto', marginRight: -theme.space[6] },
  overlapping: { marginVertical: -theme.space[4] },
})
