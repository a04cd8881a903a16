import { StyleSheet } from 'react-native'
import { GradientScrim } from '@/design/artwork/GradientScrim'

/**
 * Darkens the foot of a picture, and a little its head, so that words on it can be read. Words that stand higher have
 * the same ground, with `foot` as the share of the height that is left below it.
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
  /** A picture whose height is no whole number would leave a bright line below it. */
  scrim: { bottom: -1 },
})
