import { useState, type ReactNode, type Ref } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { appInput } from '../appStyles'
import { Icon } from '../icons/Icon'
import { kit, theme, web } from '../theme'
import { ariaState, disabledStyle, verticalHitSlop, type DisabledProps, type LayoutProps } from './control'
import { FIELD_SIZES, fieldBoxStyle, fieldTextStyle, type FieldSize } from './fieldLook'
import { KField } from './KField'
import { KIT_DEFAULTS, kSelectShape } from './kitDefaults'
import { KRadio } from './KRadio'
import type { KSelectOption } from './matchingOptions'
import { SelectSheet } from './SelectSheet'

interface ChoiceProps extends DisabledProps {
  label: string
  /** The value of the chosen option. If no option has this value, nothing is chosen. */
  value: string
  options: readonly KSelectOption[]
  onChange: (value: string) => void
  testID?: string
}

interface FieldProps {
  size?: FieldSize
  /** Shown while nothing is chosen. */
  placeholder?: string
  /** Ref to the field, so that a form can focus it. Null when the options are shown as radio buttons. */
  fieldRef?: Ref<View>
}

interface KSelectProps extends ChoiceProps, FieldProps, LayoutProps {
  help?: ReactNode
  error?: string
}

/**
 * Lets the viewer choose one of several options. A few are shown as rows, more open in a sheet, and long
 * lists can be searched there.
 */
export function KSelect({ help, error, layout, size, placeholder, fieldRef, ...choice }: KSelectProps) {
  const isHelpText = typeof help === 'string'
  return (
    <KField label={choice.label} help={isHelpText ? help : undefined} error={error} layout={layout}>
      {kSelectShape(choice.options.length) === 'rows' ? (
        <RadioRows {...choice} />
      ) : (
        <SheetField {...choice} size={size} placeholder={placeholder} fieldRef={fieldRef} />
      )}
      {!isHelpText && help}
    </KField>
  )
}

function RadioRows({ label, value, options, onChange, disabled, testID }: ChoiceProps) {
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={label} testID={testID} style={styles.rows}>
      {options.map(option => (
        <KRadio
          key={option.value}
          checked={option.value === value}
          disabled={disabled || option.disabled}
          label={option.label}
          description={option.detail}
          onPress={() => onChange(option.value)}
        />
      ))}
    </View>
  )
}

function SheetField({
  label,
  value,
  options,
  onChange,
  disabled,
  testID,
  size = KIT_DEFAULTS.KSelect.size,
  placeholder = '',
  fieldRef,
}: ChoiceProps & FieldProps) {
  const [open, setOpen] = useState(false)
  const chosenOption = options.find(option => option.value === value)
  const fieldText = chosenOption?.label ?? placeholder
  return (
    <>
      <Pressable
        ref={fieldRef}
        testID={testID}
        accessibilityRole="button"
        accessibilityLabel={`${label}, ${fieldText}`}
        {...ariaState({ expanded: open, disabled })}
        hitSlop={hitSlop}
        disabled={disabled}
        onPress={() => setOpen(true)}
        style={[styles.field, FIELD_SIZES[size], open && appInput.focus, disabled && disabledStyle]}
      >
        <Text numberOfLines={1} style={[styles.value, !chosenOption && styles.placeholder]}>
          {fieldText}
        </Text>
        <View style={styles.chevron}>
          <Icon name="chevron" size={16} color={web.text2} />
        </View>
      </Pressable>
      <SelectSheet
        visible={open}
        label={label}
        value={value}
        options={options}
        search={kSelectShape(options.length) === 'search'}
        onClose={() => setOpen(false)}
        onPick={newValue => {
          setOpen(false)
          if (newValue !== value) onChange(newValue)
        }}
      />
    </>
  )
}

const hitSlop = verticalHitSlop(kit.input.height)

const { paddingHorizontal, ...box } = fieldBoxStyle

const styles = StyleSheet.create({
  /** Aligns the options with the label above them. */
  rows: { marginHorizontal: kit.input.paddingX },
  field: {
    ...box,
    paddingLeft: paddingHorizontal,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[8],
    paddingRight: theme.space[12],
  },
  value: { ...fieldTextStyle, flex: 1 },
  placeholder: { color: web.text2 },
  /** Turns the icon, which points right, to point down. */
  chevron: { transform: [{ rotate: '90deg' }] },
})
