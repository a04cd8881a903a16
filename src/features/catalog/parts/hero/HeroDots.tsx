import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import type { WorkCard } from '@/contract/workCards'
import { web } from '@/design/theme'

interface HeroDotsProps {
  works: readonly Pick<WorkCard, 'id'>[]
  selected: number
}

export const HeroDots = ({ works, selected }: HeroDotsProps) => (
  <View aria-hidden style={styles.row}>
    {works.map(({ id }, index) => (
      <Animated.View key={id} style={[styles.dot, index === selected && styles.selected]} />
    ))}
  </View>
)

const SIZE = 5

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: SIZE, pointerEvents: 'none' },
  dot: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: web.text4,
    transitionProperty: ['width', 'backgroundColor'],
    transitionDuration: 250,
  },
  selected: { width: 16, backgroundColor: web.text1 },
})
