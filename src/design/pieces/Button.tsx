import { use } from 'react'
import type { ButtonVariant } from '../kit/buttonLook'
import { KButton, type KButtonProps } from '../kit/KButton'
import { SheetDragContext } from '../sheet/SheetPanel'
import { shrinkableStyle } from './shrinkableStyle'

interface ButtonProps extends Pick<KButtonProps, 'children' | 'onPress' | 'disabled' | 'testID'> {
  variant?: ButtonVariant | 'secondary'
  /** True while the pressed action runs. The button looks enabled and ignores presses. */
  busy?: boolean
  /** True for a button that looks enabled but ignores presses. Screen readers announce it as disabled. */
  inert?: boolean
}

/** The standard button of the app. It is larger inside a sheet. */
export function Button({
  disabled = false,
  busy = false,
  inert = false,
  variant = 'primary',
  ...rest
}: ButtonProps) {
  // A busy button looks enabled. `loading` makes it ignore presses.
  const looksDisabled = disabled && !busy
  const inSheet = use(SheetDragContext) !== null
  return (
    <KButton
      {...rest}
      size={inSheet ? 'l' : undefined}
      variant={variant === 'secondary' ? 'tonal' : variant}
      disabled={looksDisabled}
      loading={busy}
      // Also makes an inert button ignore presses, without changing its look.
      accessibilityState={{ disabled: looksDisabled || inert, busy }}
      layout={shrinkableStyle}
    />
  )
}
