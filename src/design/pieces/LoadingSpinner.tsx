import { StyleSheet, View } from 'react-native'
import { Spinner } from '../kit/Spinner'
import { useLoadingLabel } from '../skeleton/useLoadingLabel'
import { theme, web } from '../theme'

/** A centred spinner. With `video`, it is larger and white. */
export function LoadingSpinner({ video = false }: { video?: boolean }) {
  const loading = useLoadingLabel()
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={loading}
      aria-busy
      style={styles.place}
    >
      <Spinner diameter={video ? 32 : theme.space[24]} color={video ? web.text1 : theme.accent} />
    </View>
  )
}

const styles = StyleSheet.create({ place: { alignItems: 'center', justifyContent: 'center' } })
