import { StyleSheet, View } from 'react-native'
import { theme, web } from '../theme'
import { Bone } from './Bone'
import { ShelfSkeleton } from './ShelfSkeleton'

export function HomeSkeleton({ padded = true }: { padded?: boolean }) {
  return (
    <View>
      <View style={styles.stage}>
        <Bone w={210} h={280} r={12} style={[styles.side, styles.left]} />
        <Bone w={210} h={280} r={12} style={[styles.side, styles.right]} />
        <Bone w={250} h={333} r={12} style={styles.centre} />
        <View style={styles.caption}>
          <Bone w={160} h={22} r={6} style={styles.words} />
          <Bone w={120} h={12} style={styles.words} />
        </View>
        <View style={styles.dots}>
          <Bone w={5} h={5} r={3} />
          <Bone w={16} h={5} r={3} />
          <Bone w={5} h={5} r={3} />
        </View>
      </View>
      <ShelfSkeleton padded={padded} />
      <ShelfSkeleton padded={padded} />
    </View>
  )
}

/** Distance of the side posters from the centre, in points. */
const APART = 63

const styles = StyleSheet.create({
  stage: { height: 440, marginHorizontal: -theme.space[16], overflow: 'hidden' },
  side: { position: 'absolute', top: 40, opacity: 0.5 },
  left: { right: '50%', marginRight: APART },
  right: { left: '50%', marginLeft: APART },
  centre: { position: 'absolute', top: 14, alignSelf: 'center' },
  caption: { position: 'absolute', top: 300, alignSelf: 'center', alignItems: 'center', gap: 10 },
  /** A lighter grey, because these are on top of another `Bone`. */
  words: { backgroundColor: web.surface3 },
  dots: { position: 'absolute', bottom: 6, alignSelf: 'center', flexDirection: 'row', gap: 5 },
})
