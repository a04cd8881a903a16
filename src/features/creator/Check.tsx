import { Children, type ReactNode } from 'react'
import { View } from 'react-native'
import { KCheckbox } from '@/design/kit/KCheckbox'
import { controlId } from '@/rules/controlId'
import { studioStyles } from './studioStyles'

interface CheckProps {
  label: string
  value: boolean
  onChange: (value: boolean) => void
  disabled?: boolean
  testID?: string
}

export const Check = ({ label, value, onChange, disabled, testID }: CheckProps) => (
  <KCheckbox
    testID={testID ?? `check-${controlId(label)}`}
    accessibilityLabel={label}
    label={label}
    checked={value}
    disabled={disabled}
    onPress={() => onChange(!value)}
  />
)

/** Lays out its children in two columns. */
export const CheckGrid = ({ children }: { children?: ReactNode }) => (
  <View style={studioStyles.checkGrid}>
    {Children.map(children, child => (
      <View style={studioStyles.checkCell}>{child}</View>
    ))}
  </View>
)
