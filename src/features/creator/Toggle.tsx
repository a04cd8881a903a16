import { Pressable, StyleSheet, View } from 'react-native'
import { appSize } from '@/design/appStyles'
import { ariaState } from '@/design/kit/control'
import { SwitchTrack } from '@/design/kit/SwitchTrack'
import { theme } from '@/design/theme'
import { controlId } from '@/rules/controlId'
import { StudioText } from './StudioText'

interface ToggleProps {
  label: string
  value: boolean
  onChange: (value: boolean) => void
  disabled?: boolean
  testID?: string
}

export const Toggle = ({ label, value, onChange, disabled = false, testID }: ToggleProps) => (
  <Pressable
    testID={testID ?? `toggle-${controlId(label)}`}
    accessibilityRole="switch"
    accessibilityLabel={label}
    {...ariaState({ checked: value, disabled })}
    disabled={disabled}
    onPress={() => onChange(!value)}
    style={[styles.row, disabled && styles.disabled]}
  >
    <SwitchTrack on={value} />
    <View style={styles.label}>
      <StudioText>{label}</StudioText>
    </View>
  </Pressable>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[12],
    minHeight: appSize.target,
  },
  label: { flex: 1 },
  disabled: { opacity: 0.4 },
})
