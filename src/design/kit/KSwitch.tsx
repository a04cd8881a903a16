import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { appRadius, appSize, appType } from '../appStyles'
import { kit, theme, web } from '../theme'
import { useLargeText } from '../useLargeText'
import { ariaState, trueOrUndefined, disabledStyle, type DisabledProps, type ControlProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'
import { SwitchTrack } from './SwitchTrack'

interface KSwitchProps extends ControlProps, DisabledProps {
  checked: boolean
  label: string
  showLabel?: boolean
  /** Fills the width of its container, with the label at one end and the switch at the other. */
  row?: boolean
  icon?: ReactNode
  onChange: (next: boolean) => void
}

export function KSwitch({
  checked,
  label,
  showLabel = KIT_DEFAULTS.KSwitch.showLabel,
  row = KIT_DEFAULTS.KSwitch.row,
  icon,
  disabled,
  accessibilityState = { checked, disabled },
  onChange,
  onPress,
  layout,
  ...rest
}: KSwitchProps) {
  const lines = useLargeText() ? 2 : 1
  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={label}
      hitSlop={row ? undefined : theme.space[6]}
      {...ariaState(accessibilityState)}
      {...rest}
      disabled={trueOrUndefined(disabled)}
      onPress={event => {
        onChange(!checked)
        onPress?.(event)
      }}
      style={[
        row ? styles.row : styles.compact,
        !row && !showLabel && styles.bare,
        disabled && disabledStyle,
        layout,
      ]}
    >
      {icon}
      {row && (
        <Text textBreakStrategy="balanced" style={styles.rowLabel}>
          {label}
        </Text>
      )}
      {!row && showLabel && (
        <Text numberOfLines={lines} style={[styles.label, checked && styles.labelOn]}>
          {label}
        </Text>
      )}
      <SwitchTrack on={checked} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  compact: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: kit.chip.height,
    gap: theme.space[8],
    paddingHorizontal: theme.space[8],
    borderRadius: appRadius.pill,
  },
  bare: { paddingHorizontal: theme.space[6] },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    alignSelf: 'stretch',
    minHeight: appSize.button.l,
    gap: theme.space[12],
    paddingVertical: theme.space[8],
    paddingHorizontal: theme.space[16],
  },
  label: { ...appType.label, color: web.text2, flexShrink: 1 },
  labelOn: { color: web.text1 },
  rowLabel: { flex: 1, color: web.text1, fontSize: theme.fontSize[16], fontWeight: '700' },
})
