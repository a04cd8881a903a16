import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { appBadge, appRadius, appSize } from '../appStyles'
import { theme, web } from '../theme'
import type { LayoutProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

interface KAgeMarkProps extends LayoutProps {
  /** `inline` is for a mark beside text, `art` for one in the corner of a picture. */
  placement?: 'inline' | 'art'
  label: string
}

/** Marks works that only adults may watch. Its size follows the phone's text size. */
export function KAgeMark({ placement = KIT_DEFAULTS.KAgeMark.placement, label, layout }: KAgeMarkProps) {
  const { fontScale } = useWindowDimensions()
  const side = appSize.badge * Math.max(1, fontScale)
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={label}
      style={[styles.circle, { width: side, height: side }, styles[placement], layout]}
    >
      <Text style={styles.age}>19</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  circle: {
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    borderColor: web.brandText,
    alignItems: 'center',
    justifyContent: 'center',
  },
  inline: { marginRight: theme.space[6] },
  art: {
    position: 'absolute',
    top: theme.space[4],
    right: theme.space[4],
    zIndex: 2,
    backgroundColor: web.scrim,
  },
  age: { ...appBadge.text, color: web.text1, lineHeight: 12, textAlign: 'center', includeFontPadding: false },
})
