import { useQuery } from '@tanstack/react-query'
import { Text } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import Svg, { Circle } from 'react-native-svg'
import { z } from 'zod'

const Line = z.object({ text: z.string() })

/**
 * The smallest screen that uses each of the app's main libraries once. The app can't be smaller or faster
 * than this.
 */
export default function Home() {
  const x = useSharedValue(0)
  const style = useAnimatedStyle(() => ({ transform: [{ translateX: x.value }] }))
  const tap = Gesture.Tap().onEnd(() => x.set(withTiming(20)))
  const { data } = useQuery({
    queryKey: ['line'],
    queryFn: async () => Line.parse({ text: 'First content' }),
  })
  return (
    <GestureDetector gesture={tap}>
      <Animated.View style={style}>
        {data && <Text testID="first-content">{data.text}</Text>}
        <Svg width={20} height={20}>
          <Circle cx={10} cy={10} r={8} fill="black" />
        </Svg>
      </Animated.View>
    </GestureDetector>
  )
}
