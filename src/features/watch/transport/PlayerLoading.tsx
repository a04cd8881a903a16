import { StyleSheet, View } from 'react-native'
import { Spinner } from '@/design/kit/Spinner'
import { useLoadingLabel } from '@/design/skeleton/useLoadingLabel'
import { web } from '@/design/theme'

export function PlayerLoading() {
  const loadingLabel = useLoadingLabel()
  return (
    <View
      testID="player-loading"
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={loadingLabel}
      aria-busy
      style={styles.loading}
    >
      <Spinner diameter={40} color={web.text1} />
    </View>
  )
}

const styles = StyleSheet.create({
  loading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
