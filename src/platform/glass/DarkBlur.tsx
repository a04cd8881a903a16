import { BlurView, type BlurViewProps } from 'expo-blur'
import { StyleSheet, View } from 'react-native'

interface DarkBlurProps extends Pick<BlurViewProps, 'blurTarget' | 'blurMethod' | 'style'> {
  intensity: number
}

/**
 * expo-blur blurs about half as strongly as `intensity` says, so the value is doubled. The dark layer keeps
 * icons readable on a white page.
 */
export const DarkBlur = ({ intensity, ...rest }: DarkBlurProps) => (
  <BlurView {...rest} tint="dark" intensity={Math.min(2 * intensity, 100)}>
    <View style={styles.shade} />
  </BlurView>
)

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(15,15,15,0.35)' },
})
