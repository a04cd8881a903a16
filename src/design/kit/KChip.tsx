import { cloneElement, type ReactElement, type ReactNode } from 'react'
import { Pressable, Text } from 'react-native'
import { appChip, appSize } from '../appStyles'
import { useScrollTabIntoView } from '../rows/TabScrollerContext'
import { theme } from '../theme'
import {
  ariaState,
  trueOrUndefined,
  disabledStyle,
  verticalHitSlop,
  type DisabledProps,
  type ControlProps,
} from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const hitSlop = verticalHitSlop(appSize.chip)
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

/** A small button: a tab with `selected`, a plain button with `action`, and otherwise a toggle. */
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
  const isToggle = !isTab && !action
  const isOn = isTab ? selected : isToggle && pressed
  const state = isTab || isToggle ? { selected: isOn, disabled } : { disabled }
  const { color } = isOn ? appChip.textOn : appChip.text
  const labelStyle = [appChip.text, isOn && appChip.textOn]
  const onTabLayout = useScrollTabIntoView(isOn)
  return (
    <Pressable
      accessibilityRole={isTab ? 'tab' : 'button'}
      hitSlop={hitSlop}
      {...ariaState(accessibilityState ?? state, isTab ? 'aria-selected' : 'aria-pressed')}
      {...rest}
      disabled={trueOrUndefined(disabled)}
      onLayout={event => {
        onTabLayout(event)
        onLayout?.(event)
      }}
      // Otherwise, Android blends the text of a disabled chip with its background.
      needsOffscreenAlphaCompositing={disabled}
      style={[box, isOn && appChip.boxOn, disabled && disabledStyle, layout]}
    >
      {icon && cloneElement(icon, { color })}
      <Text numberOfLines={1} style={[labelStyle, shrinking]}>
        {children}
      </Text>
      {count !== undefined && Number(count) !== 0 && (
        <Text numberOfLines={1} style={[labelStyle, countLook]}>
          {count}
        </Text>
      )}
    </Pressable>
  )
}
