import { useImperativeHandle, useRef, type ComponentPropsWithRef } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import { appInput } from '../appStyles'
import { Icon } from '../icons/Icon'
import { kit, theme, web } from '../theme'
import type { LayoutProps } from './control'
import { fieldResetStyle } from './fieldLook'
import { KIconButton } from './KIconButton'
import { useFocusState } from './useFocusState'

const glyph = { size: kit.ibtnSIcon, color: web.text2 }

type FieldProps = Omit<
  ComponentPropsWithRef<typeof TextInput>,
  'style' | 'value' | 'onChange' | 'onChangeText' | 'onSubmitEditing'
>

interface KSearchFieldProps extends FieldProps, LayoutProps {
  value: string
  onChange: (text: string) => void
  /** Called when the keyboard's search key is pressed. */
  onSubmit?: (value: string) => void
  /** Called by the clear button instead of `onChange`. */
  onClear?: () => void
  label: string
  clearLabel: string
}

export function KSearchField({
  value,
  onChange,
  onSubmit,
  onClear,
  label,
  clearLabel,
  onFocus,
  onBlur,
  ref,
  layout,
  ...rest
}: KSearchFieldProps) {
  const { focused, handlers } = useFocusState({ onFocus, onBlur })
  const inputRef = useRef<TextInput>(null)
  useImperativeHandle(ref, () => inputRef.current as TextInput)

  const clear = () => {
    if (onClear) onClear()
    else onChange('')
    inputRef.current?.focus()
  }

  return (
    <View style={layout}>
      <TextInput
        accessibilityLabel={label}
        placeholderTextColor={appInput.placeholder}
        returnKeyType="search"
        autoCapitalize="none"
        autoCorrect={false}
        {...rest}
        ref={inputRef}
        value={value}
        onChangeText={onChange}
        onSubmitEditing={() => onSubmit?.(value)}
        {...handlers}
        style={[styles.field, value !== '' && styles.filled, focused && appInput.focus]}
      />
      <View style={styles.glyph}>
        <Icon name="search" {...glyph} />
      </View>
      {value !== '' && (
        <KIconButton size="s" label={clearLabel} onPress={clear} layout={styles.clear}>
          <Icon name="close" size={kit.ibtnSIcon} color={web.text1} />
        </KIconButton>
      )}
    </View>
  )
}

const inset = theme.space[12]

const styles = StyleSheet.create({
  /** Leaves room for the search icon and, in `filled`, for the clear button. */
  field: {
    ...appInput.box,
    ...fieldResetStyle,
    paddingLeft: inset + glyph.size + theme.space[8],
    paddingRight: inset,
  },
  filled: { paddingRight: inset + glyph.size + theme.space[8] },
  glyph: {
    position: 'absolute',
    left: inset,
    top: 0,
    bottom: 0,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  clear: { position: 'absolute', right: theme.space[4], top: theme.space[4] },
})
