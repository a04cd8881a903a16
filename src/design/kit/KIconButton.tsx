import type { ReactNode } from 'react'
import { Pressable } from 'react-native'
import { appRadius } from '../appStyles'
import { kit, theme } from '../theme'
import {
  ariaState,
  trueOrUndefined,
  disabledStyle,
  hitSlopFor,
  type DisabledProps,
  type ControlProps,
} from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const circle = (side: number) => ({
  hitSlop: hitSlopFor(side),
  box: {
    width: side,
    height: side,
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    borderColor: 'transparent',
    alignItems: 'center',
    justifyContent: 'center',
  } as const,
})

const SIZES = { s: circle(kit.ibtnS), m: circle(kit.ibtn), l: circle(kit.ibtnL) }

const pressedPlain = { backgroundColor: kit.tonalBg }

const VARIANTS = {
  plain: {},
  tonal: { backgroundColor: kit.tonalBg },
  glass: { backgroundColor: kit.glassBg, borderColor: kit.glassLine },
  overlay: { backgroundColor: kit.glassBg },
}

export interface KIconButtonProps extends ControlProps, DisabledProps {
  /** Label for screen readers, as the button shows only an icon. */
  label: string
  size?: keyof typeof SIZES
  variant?: keyof typeof VARIANTS
  children?: ReactNode
}

export function KIconButton({
  label,
  size = KIT_DEFAULTS.KIconButton.size,
  variant = KIT_DEFAULTS.KIconButton.variant,
  disabled,
  accessibilityState = { disabled },
  layout,
  children,
  ...rest
}: KIconButtonProps) {
  const { box, hitSlop } = SIZES[size]
  const look = [box, VARIANTS[variant], disabled && disabledStyle]
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={hitSlop}
      {...ariaState(accessibilityState)}
      {...rest}
      disabled={trueOrUndefined(disabled)}
      // Otherwise, Android blends the icon of a disabled button with its background.
      needsOffscreenAlphaCompositing={disabled}
      style={variant === 'plain' ? ({ pressed }) => [look, pressed && pressedPlain, layout] : [look, layout]}
    >
      {children}
    </Pressable>
  )
}
