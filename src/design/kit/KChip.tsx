import { cloneElement, type ReactElement, type ReactNode } from 'react'
import { Pressable, Text } from 'react-native'
import { appChip, appSize } from '../appStyles'
import { useScrollTabIntoView } from '../rows/TabScrollerContext'
import { theme } from '../theme'
import {
  ariaState,
  blocked,
  disabledStyle,
  verticalHitSlop,
  type DisabledProps,
  type ControlProps,
} from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const reach = verticalHitSlop(appSize.chip)
/** Truncates the label of a chip that would be wider than its row. */
const box = { ...appChip.box, maxWidth: '100%' } as const
const shrinking = { flexShrink: 1 }
const countLook = { fontSize: theme.fontSize[12], opacity: 0.7 }

export interface KChipProps extends ControlProps, DisabledProps {
  /** For a toggle: true when it is on. */
  pressed?: boolean
  /** For a chip that is a tab: true when it is selected. */
  selected?: boolean
  /** True for a chip that runs an action instead of switching on and off. */
  action?: boolean
  /** Drawn in the label's colour. */
  icon?: ReactElement<{ color?: string }>
  count?: number | string
  children?: ReactNode
}

export function KChip({
  pressed = KIT_DEFAULTS.KChip.pressed,
  selected,
  action,
  icon,
  count,
  disabled,
  accessibilityState,
  onLayout,
  layout,
  children,
  ...rest
}: KChipProps) {
  const isTab = selected !== undefined
  const on = selected ?? (!action && pressed)
  const state = action && !isTab ? { disabled } : { selected: on, disabled }
  const { color } = on ? appChip.textOn : appChip.text
  const label = [appChip.text, on && appChip.textOn]
  const comesIntoSight = useScrollTabIntoView(on)
  return (
    <Pressable
      accessibilityRole={isTab ? 'tab' : 'button'}
      hitSlop={reach}
      {...ariaState(accessibilityState ?? state, isTab ? 'aria-selected' : 'aria-pressed')}
      {...rest}
      disabled={blocked(disabled)}
      onLayout={event => {
        comesIntoSight(event)
        onLayout?.(event)
      }}
      needsOffscreenAlphaCompositing={disabled}
      style={[box, on && appChip.boxOn, disabled && disabledStyle, layout]}
    >
      {icon && cloneElement(icon, { color })}
      <Text numberOfLines={1} style={[label, shrinking]}>
        {children}
      </Text>
      {count !== undefined && Number(count) !== 0 && (
        <Text numberOfLines={1} style={[label, countLook]}>
          {count}
        </Text>
      )}
    </Pressable>
  )
}
