import { StyleSheet } from 'react-native'
import { GradientScrim } from '@/design/artwork/GradientScrim'

/**
 * Darkens the lower part of a picture, and slightly its top, so that text on it is readable. `foot` is the
 * height of the darkest part at the bottom: 0.2 is a fifth of the picture.
 */
export const Scrim = ({ foot = 0 }: { foot?: number }) => (
  <GradientScrim
    stops={[
      [0, 0.15],
      [0.4 * (1 - foot), 0],
      [1 - foot, 0.9],
    ]}
    style={styles.scrim}
  />
)

const styles = StyleSheet.create({
  /** One point lower, because a fractional height would leave a bright line below the picture. */
  scrim: { bottom: -1 },
})
