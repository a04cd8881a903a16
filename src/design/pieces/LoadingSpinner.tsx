import { StyleSheet, View } from 'react-native'
import { Spinner } from '../kit/Spinner'
import { useLoadingWord } from '../skeleton/useLoadingWord'
import { theme } from '../theme'

/** Stands in the middle of the place that the content will take. */
export function LoadingSpinner() {
  const loading = useLoadingWord()
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={loading}
      aria-busy
      style={styles.place}
    >
      <Spinner diameter={theme.space[24]} color={theme.accent} />
    </View>
  )
}

const styles = StyleSheet.create({ place: { alignItems: 'center', justifyContent: 'center' } })
