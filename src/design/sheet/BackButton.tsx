import type { ReactNode } from 'react'
import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { iconShadow } from '@/platform/iconShadow'
import { hitSlopFor } from '../kit/control'
import { kit, web } from '../theme'

export interface BackButtonProps {
  label: string
  onPress: () => void
  testID?: string
  layout?: StyleProp<ViewStyle>
  /** True adds a shadow, so that the icon stays visible over a video. */
  overVideo?: boolean
  /** The icon. */
  children?: ReactNode
}

export const BackButton = ({
  label,
  onPress,
  testID,
  layout,
  overVideo = false,
  children,
}: BackButtonProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    accessibilityLabel={label}
    hitSlop={hitSlopFor(kit.ibtn)}
    onPress={() => onPress()}
    style={({ pressed }) => [styles.box, overVideo && styles.overVideo, pressed && styles.pressed, layout]}
  >
    {children}
  </Pressable>
)

const styles = StyleSheet.create({
  box: { width: kit.ibtn, height: kit.ibtn, alignItems: 'center', justifyContent: 'center' },
  overVideo: iconShadow(4, `${web.canvas}99`),
  pressed: { opacity: 0.6 },
})
