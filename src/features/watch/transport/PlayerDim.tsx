import { StyleSheet, View } from 'react-native'
import { vordaTheme } from '@/design/vordaTheme'
import { gradientBackground } from '@/rules/design/gradientBackground'

const { dimFill, dimTop, dimBottom } = vordaTheme.component.playerGesture.base.enabled.controls

/** Darkens the picture, most at its upper and lower edge, so that white controls can be read on it. */
export const PlayerDim = () => <View style={styles.dim} />

const styles = StyleSheet.create({
  dim: {
    ...StyleSheet.absoluteFill,
    ...gradientBackground(
      `linear-gradient(${dimTop} 0%, transparent 30%)`,
      `linear-gradient(transparent 70%, ${dimBottom} 100%)`,
    ),
    backgroundColor: dimFill,
  },
})
