import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { vordaTheme } from '../vordaTheme'
import type { LayoutProps } from './control'

const { height, trackColor, fillColor } = vordaTheme.component.thumbnail.base.enabled.progress

interface KProgressProps extends Omit<ComponentProps<typeof View>, 'style' | 'children'>, LayoutProps {
  /** From 0 to 1. */
  value: number
  /** For screen readers. Without a label the bar is hidden from them. */
  label?: string
}

export function KProgress({ value, label, layout, ...rest }: KProgressProps) {
  const fraction = Number.isFinite(value) ? Math.min(1, Math.max(0, value)) : 0
  const accessibilityProps = label
    ? {
        accessible: true,
        accessibilityRole: 'progressbar' as const,
        accessibilityLabel: label,
        'aria-valuemin': 0,
        'aria-valuemax': 100,
        'aria-valuenow': Math.round(fraction * 100),
      }
    : { 'aria-hidden': true }
  return (
    <View {...accessibilityProps} {...rest} style={[styles.track, layout]}>
      <View style={[styles.fill, { width: `${fraction * 100}%` }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  track: { height, overflow: 'hidden', backgroundColor: trackColor },
  fill: { height, backgroundColor: fillColor },
})
