import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ariaState } from '../kit/control'
import { SwitchTrack, SWITCH_TRACK_SIZE } from '../kit/SwitchTrack'
import { Bone } from '../skeleton/Bone'
import { theme } from '../theme'
import { settingRowStyles } from './settingRowStyles'

export { SwitchTrack } from '../kit/SwitchTrack'

interface SettingSwitchProps {
  testID?: string
  label: string
  /** Null while loading: a placeholder then replaces the switch. */
  checked: boolean | null
  onChange: (next: boolean) => void
  /** One help line or several. */
  description?: string | readonly string[]
  disabled?: boolean
}

/** A settings row that switches when it is pressed anywhere. */
export function SettingSwitch({
  testID,
  label,
  checked,
  onChange,
  description = [],
  disabled = false,
}: SettingSwitchProps) {
  const isLoading = checked === null
  const help = [description].flat()
  return (
    <View style={settingRowStyles.frame}>
      <Pressable
        testID={testID}
        accessibilityRole="switch"
        accessibilityLabel={label}
        accessibilityHint={help.join(' ') || undefined}
        {...ariaState({ checked: checked ?? undefined, disabled: disabled || isLoading, busy: isLoading })}
        disabled={disabled || isLoading}
        onPress={() => onChange(!checked)}
        style={[settingRowStyles.line, help.length > 0 && styles.helpful, disabled && styles.disabled]}
      >
        <View style={styles.words}>
          <Text textBreakStrategy="balanced" style={settingRowStyles.label}>
            {label}
          </Text>
          {help.map(line => (
            <Text key={line} style={settingRowStyles.help}>
              {line}
            </Text>
          ))}
        </View>
        {isLoading ? (
          <Bone w={SWITCH_TRACK_SIZE.width} h={SWITCH_TRACK_SIZE.height} r={SWITCH_TRACK_SIZE.height / 2} />
        ) : (
          <SwitchTrack on={checked} />
        )}
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  helpful: { paddingVertical: theme.space[12] },
  disabled: { opacity: 0.45 },
  words: { flex: 1, gap: theme.space[4] },
})
