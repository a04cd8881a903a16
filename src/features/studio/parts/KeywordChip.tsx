import { Pressable, StyleSheet, Text } from 'react-native'
import { appLine, appRadius, appText } from '@/design/appStyles'
import { ariaState, disabledStyle } from '@/design/kit/control'
import { theme, web } from '@/design/theme'

interface KeywordChipProps {
  label: string
  checked: boolean
  /**
   * True when cards show this keyword although it has no star, because it is among the work's first keywords.
   */
  automatic?: boolean
  disabled: boolean
  testID: string
  onPress: () => void
}

export const KeywordChip = ({
  label,
  checked,
  automatic = false,
  disabled,
  testID,
  onPress,
}: KeywordChipProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="checkbox"
    accessibilityLabel={label}
    {...ariaState({ checked, disabled })}
    disabled={disabled}
    onPress={onPress}
    hitSlop={4}
    style={[styles.chip, checked && styles.checked, automatic && styles.automatic, disabled && disabledStyle]}
  >
    <Text style={[styles.label, checked && styles.checkedLabel]}>{label}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  chip: {
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: theme.space[12],
    borderRadius: appRadius.pill,
    borderWidth: appLine.width,
    borderColor: web.line,
    backgroundColor: web.surface2,
  },
  checked: { backgroundColor: web.text1, borderColor: web.text1 },
  automatic: { borderStyle: 'dashed', borderColor: web.text2 },
  label: { ...appText.labelMedium, color: web.text1 },
  checkedLabel: { color: web.canvas },
})
