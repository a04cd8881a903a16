import { useEffect, useRef, useState, type Ref } from 'react'
import { View } from 'react-native'
import { Icon } from '../icons/Icon'
import { usePageInFront } from '../screen/PageInFrontContext'
import { kit, web } from '../theme'
import type { LayoutProps } from './control'
import { KIconButton } from './KIconButton'
import { KIT_DEFAULTS } from './kitDefaults'
import { MenuWindow, type KMenuItem } from './MenuWindow'
import type { Rectangle } from './menuPosition'

export type { KMenuItem } from './MenuWindow'

export interface KMenuProps extends LayoutProps {
  label: string
  items: readonly KMenuItem[]
  variant?: 'plain' | 'glass'
  testID?: string
  /** Ref to the menu's button, so that the caller can return the focus to it after an action. */
  triggerRef?: Ref<View>
  /** Keys of items that open a window. Their action runs after the menu has closed. */
  afterDismissKeys?: readonly string[]
}

export function KMenu({
  label,
  items,
  variant = KIT_DEFAULTS.KMenu.variant,
  testID,
  layout,
  triggerRef,
  afterDismissKeys,
}: KMenuProps) {
  const boxRef = useRef<View>(null)
  // The action of a chosen item that opens a window. The effect below runs it once the menu is closed.
  const pendingAction = useRef<(() => void) | null>(null)
  const [open, setOpen] = useState(false)
  // Position of the menu's button. Stays set after closing, so that the panel fades out in place.
  const [anchor, setAnchor] = useState<Rectangle | null>(null)
  // Closes the menu when another page opens on top.
  const inFront = usePageInFront()
  if (open && !inFront) setOpen(false)

  useEffect(() => {
    if (open) return
    pendingAction.current?.()
    pendingAction.current = null
  }, [open])

  const openMenu = () =>
    boxRef.current?.measureInWindow((x, y, width, height) => {
      setAnchor({ x, y, width, height })
      setOpen(true)
    })

  const select = ({ key, onSelect }: KMenuItem) => {
    // Ignores further taps while the menu fades out.
    if (!open) return
    setOpen(false)
    if (afterDismissKeys?.includes(key)) pendingAction.current = onSelect
    else onSelect()
  }

  return (
    <View ref={boxRef} style={layout}>
      <KIconButton
        ref={triggerRef}
        testID={testID}
        size="s"
        variant={variant}
        label={label}
        accessibilityState={{ expanded: open }}
        onPress={openMenu}
      >
        <Icon
          name="moreHorizontal"
          size={kit.ibtnSIcon}
          color={variant === 'glass' ? web.text1 : web.text3}
        />
      </KIconButton>
      {anchor && (
        <MenuWindow
          label={label}
          items={items}
          anchor={anchor}
          open={open}
          onSelect={select}
          onClose={() => setOpen(false)}
        />
      )}
    </View>
  )
}
