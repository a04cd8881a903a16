import { useState } from 'react'
import { Pressable, StyleSheet, Text, useWindowDimensions, View, type Role } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Modal, useInitialFocus } from '@/platform/appWindow'
import { Icon } from '../icons/Icon'
import { theme } from '../theme'
import { vordaTheme } from '../vordaTheme'
import { ariaState, disabledStyle } from './control'
import { menuItemStyles } from './menuItemStyles'
import { menuPosition, type Rectangle, type Size } from './menuPosition'

export interface KMenuItem {
  key: string
  label: string
  onSelect: () => void
  danger?: boolean
  disabled?: boolean
  /** Set for an item that can be on or off. */
  checked?: boolean
}

interface PanelProps {
  items: readonly KMenuItem[]
  /** Position of the menu's button in the window. */
  anchor: Rectangle
  onSelect: (item: KMenuItem) => void
}

interface MenuWindowProps extends PanelProps {
  label: string
  open: boolean
  onClose: () => void
}

/** The open menu, and a backdrop that closes it. */
export function MenuWindow({ label, open, onClose, ...panel }: MenuWindowProps) {
  const { locale } = useVorda()
  return (
    <Modal label={label} visible={open} transparent animationType="fade" onRequestClose={onClose}>
      <GestureHandlerRootView>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={message(locale, 'common.close')}
          onPress={onClose}
          style={StyleSheet.absoluteFill}
        />
        <Panel {...panel} />
      </GestureHandlerRootView>
    </Modal>
  )
}

/**
 * Size of the panel until it is measured. The infinite width makes `menuPosition` place the panel at the left
 * edge, where it can be measured at its full width.
 */
const UNMEASURED: Size = { width: Infinity, height: 0 }

/** The panel of an open menu. Invisible until it is measured, because its position depends on its size. */
function Panel({ items, anchor, onSelect }: PanelProps) {
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const [size, setSize] = useState<Size | null>(null)
  const firstEnabled = items.find(item => !item.disabled)
  const position = menuPosition(anchor, size ?? UNMEASURED, { window, insets })
  return (
    <View
      accessibilityRole="menu"
      accessibilityViewIsModal
      onLayout={event => setSize(event.nativeEvent.layout)}
      style={[styles.panel, position, !size && styles.unseen]}
    >
      {items.map(item => (
        <Item key={item.key} item={item} first={item === firstEnabled} onSelect={() => onSelect(item)} />
      ))}
    </View>
  )
}

/** The role with which browsers announce whether an item is on or off. React Native's types lack it. */
const CHECKBOX_ROLE = 'menuitemcheckbox' as Role

interface ItemProps {
  item: KMenuItem
  /** True for the first enabled item, which gets the keyboard and screen reader focus. */
  first: boolean
  onSelect: () => void
}

function Item({ item, first, onSelect }: ItemProps) {
  const focusRef = useInitialFocus<View>(first)
  return (
    <Pressable
      ref={focusRef}
      accessibilityRole="menuitem"
      role={item.checked === undefined ? undefined : CHECKBOX_ROLE}
      {...ariaState({ checked: item.checked, disabled: item.disabled })}
      disabled={item.disabled}
      onPress={onSelect}
      style={({ pressed }) => [
        menuItemStyles.item,
        styles.item,
        pressed && menuItemStyles.pressed,
        item.disabled && disabledStyle,
      ]}
    >
      <Text style={[menuItemStyles.label, styles.label, item.danger && menuItemStyles.danger]}>
        {item.label}
      </Text>
      {item.checked && <Icon name="check" size={20} color={label.color} />}
    </Pressable>
  )
}

const { root, label } = vordaTheme.component.menu.base.enabled

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    minWidth: root.minWidth,
    padding: root.padding,
    borderRadius: root.cornerRadius,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: root.strokeColor,
    backgroundColor: root.color,
    shadowColor: '#000000',
    shadowOpacity: 0.4,
    shadowRadius: 8,
    shadowOffset: { width: 0, height: 2 },
    elevation: 8,
    pointerEvents: 'auto',
  },
  unseen: { opacity: 0 },
  item: { justifyContent: 'space-between', gap: theme.space[16], paddingVertical: theme.space[6] },
  label: { flexShrink: 1 },
})
