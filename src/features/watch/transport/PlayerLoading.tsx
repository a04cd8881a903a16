import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { Spinner } from '@/design/kit/Spinner'
import { loadingWord } from '@/design/skeleton/loadingWord'
import { web } from '@/design/theme'

/** In the middle of a video that is on its way. */
export function PlayerLoading() {
  const { t } = useVorda()
  return (
    <View
      testID="player-loading"
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={loadingWord(t)}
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
