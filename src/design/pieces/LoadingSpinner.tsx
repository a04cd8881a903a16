import { StyleSheet, View } from 'react-native'
import { Spinner } from '../kit/Spinner'
import { useLoadingLabel } from '../skeleton/useLoadingLabel'
import { theme, web } from '../theme'

/** A centred spinner. With `video`, it is larger and white. */
export function LoadingSpinner({ video = false }: { video?: boolean }) {
  const label = useLoadingLabel()
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={label}
      aria-busy
      style={styles.place}
    >
      <Spinner diameter={video ? 32 : theme.space[24]} color={video ? web.text1 : theme.accent} />
    </View>
  )
}

const styles = StyleSheet.create({ place: { alignItems: 'center', justifyContent: 'center' } })
