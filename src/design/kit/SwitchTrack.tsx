import { StyleSheet, View } from 'react-native'
import { appRadius } from '../appStyles'
import { theme, web } from '../theme'

export const SWITCH_TRACK_SIZE = { width: 36, height: 20 }
const THUMB = 16

/** Draws a switch, for a row that handles the press itself. */
export const SwitchTrack = ({ on }: { on: boolean }) => (
  <View style={[styles.track, on && styles.on]}>
    <View style={[styles.thumb, on && styles.moved]} />
  </View>
)

const styles = StyleSheet.create({
  track: {
    ...SWITCH_TRACK_SIZE,
    paddingHorizontal: theme.space[2],
    borderRadius: appRadius.pill,
    backgroundColor: web.text4,
    justifyContent: 'center',
  },
  on: { backgroundColor: web.brand },
  thumb: { width: THUMB, height: THUMB, borderRadius: appRadius.pill, backgroundColor: web.text1 },
  moved: { transform: [{ translateX: THUMB }] },
})
