import type { ComponentPropsWithRef } from 'react'
import { TextInput } from 'react-native'
import { appInput } from '../appStyles'
import { ariaState, disabledStyle, type DisabledProps, type LayoutProps } from './control'
import { FIELD_SIZES, fieldResetStyle, type FieldSize } from './fieldLook'
import { KIT_DEFAULTS } from './kitDefaults'
import { useFocusState } from './useFocusState'

export interface KInputProps
  extends Omit<ComponentPropsWithRef<typeof TextInput>, 'style'>, DisabledProps, LayoutProps {
  size?: FieldSize
}

export function KInput({
  size = KIT_DEFAULTS.KInput.size,
  disabled,
  accessibilityState = { disabled },
  onFocus,
  onBlur,
  layout,
  ...rest
}: KInputProps) {
  const { focused, handlers } = useFocusState({ onFocus, onBlur })
  return (
    <TextInput
      placeholderTextColor={appInput.placeholder}
      editable={!disabled}
      {...ariaState(accessibilityState)}
      {...rest}
      {...handlers}
      style={[
        appInput.box,
        fieldResetStyle,
        FIELD_SIZES[size],
        focused && appInput.focus,
        disabled && disabledStyle,
        layout,
      ]}
    />
  )
}
