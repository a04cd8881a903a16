import { Children, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { ariaState } from '@/design/kit/control'
import { theme, web } from '@/design/theme'
import { controlId } from '@/rules/creator/controlId'
import { Copy } from './Copy'

interface CheckProps {
  label: string
  value: boolean
  onChange: (value: boolean) => void
  disabled?: boolean
  testID?: string
}

export const Check = ({ label, value, onChange, disabled = false, testID }: CheckProps) => (
  <Pressable
    testID={testID ?? `check-${controlId(label)}`}
    accessibilityRole="checkbox"
    accessibilityLabel={label}
    {...ariaState({ checked: value, disabled })}
    disabled={disabled}
    onPress={() => onChange(!value)}
    style={[styles.row, disabled && styles.disabled]}
  >
    <View style={[styles.box, value && styles.filled]}>{value && <Text style={styles.mark}>✓</Text>}</View>
    <View style={styles.label}>
      <Copy>{label}</Copy>
    </View>
  </Pressable>
)

/** Lays out its children in two columns. */
export const CheckGrid = ({ children }: { children?: ReactNode }) => (
  <View style={styles.grid}>
    {Children.map(children, child => (
      <View style={styles.cell}>{child}</View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12], minHeight: appSize.target },
  disabled: { opacity: 0.4 },
  box: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.badge,
    borderWidth: theme.borderWidth[2],
    borderColor: web.text3,
  },
  filled: { borderColor: web.text1, backgroundColor: web.text1 },
  mark: { ...appText.captionBold, color: web.canvas },
  label: { flex: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '50%' },
})
