import { View } from 'react-native'
import { KRadio } from '../kit/KRadio'

export interface OptionListItem<Value extends string = string> {
  value: Value
  label: string
  /** A second line below the label. */
  note?: string
  disabled?: boolean
}

interface OptionListProps<Value extends string> {
  testID: string
  label: string
  value: string | null
  options: readonly OptionListItem<Value>[]
  onPick: (value: Value) => void
  disabled?: boolean
}

export function OptionList<Value extends string>({
  testID,
  label,
  value,
  options,
  onPick,
  disabled = false,
}: OptionListProps<Value>) {
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={label}>
      {options.map(option => (
        <KRadio
          key={option.value}
          testID={`${testID}-${option.value}`}
          checked={option.value === value}
          label={option.label}
          description={option.note}
          accessibilityLabel={option.note ? `${option.label} · ${option.note}` : option.label}
          disabled={disabled || option.disabled}
          onPress={() => onPick(option.value)}
        />
      ))}
    </View>
  )
}
