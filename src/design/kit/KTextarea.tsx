import { useState, type ComponentPropsWithRef, type ReactNode } from 'react'
import { StyleSheet, TextInput, View, type StyleProp, type TextStyle } from 'react-native'
import { appInput, appRadius } from '../appStyles'
import { kit, theme } from '../theme'
import { ariaState, disabledStyle, type DisabledProps, type LayoutProps } from './control'
import { fieldResetStyle } from './fieldLook'
import { KIT_DEFAULTS } from './kitDefaults'
import { useFocusState } from './useFocusState'

const { height: oneLineHeight, fontSize, lineWidth } = kit.input
const lineHeight = 1.5 * fontSize
/** Distance of the action button from the top, bottom and right edges of a field with one line. */
const oneLineInset = (oneLineHeight - kit.ibtnS) / 2
const multilineInset = theme.space[6]
const gap = theme.space[4]

interface KTextareaProps
  extends Omit<ComponentPropsWithRef<typeof TextInput>, 'style'>, DisabledProps, LayoutProps {
  /** True for a field that starts as one line and grows with the text, as a composer does. */
  line?: boolean
  /** Shown at the end of the field, such as a send button. */
  action?: ReactNode
}

/** A text field that grows with the text. With `line`, it starts as one line. */
export function KTextarea({
  line = KIT_DEFAULTS.KTextarea.line,
  action,
  disabled,
  accessibilityState = { disabled },
  onFocus,
  onBlur,
  onLayout,
  layout,
  ...rest
}: KTextareaProps) {
  const { focused, handlers } = useFocusState({ onFocus, onBlur })
  const [isTall, setIsTall] = useState(false)
  const hasGrown = line && isTall
  const inset = hasGrown ? multilineInset : oneLineInset
  // `layout` is a view style, but `TextInput` expects a text style. The types differ only in a property for
  // browsers.
  const inputLayout = layout as StyleProp<TextStyle>
  const field = (
    <TextInput
      placeholderTextColor={appInput.placeholder}
      editable={!disabled}
      {...ariaState(accessibilityState)}
      {...rest}
      multiline
      {...handlers}
      onLayout={event => {
        setIsTall(event.nativeEvent.layout.height > oneLineHeight + 1)
        onLayout?.(event)
      }}
      style={[
        appInput.box,
        fieldResetStyle,
        line ? styles.line : styles.block,
        hasGrown && styles.grown,
        focused && appInput.focus,
        disabled && disabledStyle,
        action ? { paddingRight: kit.ibtnS + inset + gap } : inputLayout,
      ]}
    />
  )
  if (!action) return field
  return (
    <View style={layout}>
      {field}
      <View style={[styles.action, { bottom: inset, right: inset }]}>{action}</View>
    </View>
  )
}

/** Makes the field grow with its text in browsers. On Android it does so by default. */
const browserGrowth = { fieldSizing: 'content' }

const growing = { textAlignVertical: 'top', ...browserGrowth } as const

const styles = StyleSheet.create({
  block: {
    ...growing,
    minHeight: 2 * oneLineHeight,
    paddingVertical: theme.space[10],
    borderRadius: appRadius.card,
  },
  line: {
    ...growing,
    maxHeight: 150,
    lineHeight,
    paddingVertical: (oneLineHeight - 2 * lineWidth - lineHeight) / 2,
    borderRadius: oneLineHeight / 2,
  },
  grown: { borderRadius: appRadius.card },
  action: { position: 'absolute' },
})
