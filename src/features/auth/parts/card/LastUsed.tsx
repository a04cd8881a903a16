import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { appRadius, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'

interface LastUsedProps {
  on: boolean
  label: string
  children: ReactNode
}

/**
 * Marks the sign-in method that was last used on this device. Screen readers get this from the accessibility
 * value of the button in `children`.
 */
export const LastUsed = ({ on, label, children }: LastUsedProps) => (
  <View style={on && styles.over}>
    {children}
    {on && (
      <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.badge}>
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
        <View style={styles.pointer} />
      </View>
    )}
  </View>
)

const POINTER = 5

const styles = StyleSheet.create({
  over: { zIndex: 1, marginTop: theme.space[4] },
  badge: {
    position: 'absolute',
    top: 0,
    right: theme.space[24],
    // Moves the badge up, so that it doesn't cover the button's text, even when that is large.
    transform: [{ translateY: '-65%' }],
    paddingHorizontal: theme.space[8],
    paddingVertical: theme.space[2],
    borderRadius: appRadius.pill,
    backgroundColor: web.brand,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  label: { ...appText.captionBold, color: web.onBrand },
  pointer: {
    position: 'absolute',
    bottom: 1 - POINTER,
    borderLeftWidth: POINTER,
    borderRightWidth: POINTER,
    borderTopWidth: POINTER,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: web.brand,
  },
})
