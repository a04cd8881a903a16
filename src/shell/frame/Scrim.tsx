import { StyleSheet } from 'react-native'
import { Shade } from '@/design/artwork/Shade'

const HEAD_AND_FOOT = [
  [0, 0.15],
  [0.4, 0],
  [1, 0.9],
] as const

/** Darkens the foot of a picture, and a little its head, so that words on it can be read. */
export const Scrim = () => <Shade stops={HEAD_AND_FOOT} style={styles.scrim} />

const styles = StyleSheet.create({
  /** A picture whose height is no whole number would leave a bright line below it. */
  scrim: { bottom: -1 },
})
