import type { ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { useLargeText } from '../useLargeText'
import { vordaTheme } from '../vordaTheme'
import { ariaState, trueOrUndefined, disabledStyle, type DisabledProps, type ControlProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'
import { textButtonLabel, type TextButtonSize, type TextButtonTone } from './textButtonLook'
import { wrapStrings } from './wrapStrings'

const { icon, hit } = vordaTheme.component.textButton.base.enabled

interface KTextButtonProps extends ControlProps, DisabledProps {
  tone?: TextButtonTone
  size?: TextButtonSize
  /** True when a toggle, such as a like button, is on. */
  pressed?: boolean
  underline?: boolean
  children?: ReactNode
}

export function KTextButton({
  tone = KIT_DEFAULTS.KTextButton.tone,
  size = KIT_DEFAULTS.KTextButton.size,
  pressed,
  underline,
  disabled,
  accessibilityState = { selected: pressed, disabled },
  layout,
  children,
  ...rest
}: KTextButtonProps) {
  const lines = useLargeText() ? 2 : 1
  const labelStyle = [textButtonLabel(tone, size, pressed), styles.label, underline && styles.underline]
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={hit.size}
      {...ariaState(accessibilityState)}
      {...rest}
      disabled={trueOrUndefined(disabled)}
      style={[styles.box, disabled && disabledStyle, layout]}
    >
      {wrapStrings(children, labelStyle, lines)}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: icon.gap },
  label: { flexShrink: 1 },
  underline: { textDecorationLine: 'underline' },
})
