import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { Spinner } from '../kit/Spinner'
import { loadingWord } from '../skeleton/loadingWord'
import { theme } from '../theme'

/** Stands in the middle of the place that the content will take. */
export function LoadingSpinner() {
  const { t } = useVorda()
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={loadingWord(t)}
      aria-busy
      style={styles.place}
    >
      <Spinner diameter={theme.space[24]} color={theme.accent} />
    </View>
  )
}

const styles = StyleSheet.create({ place: { alignItems: 'center', justifyContent: 'center' } })
