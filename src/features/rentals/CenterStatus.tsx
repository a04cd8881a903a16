import { useEffect } from 'react'
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'
import { appRadius, appText } from '@/design/appStyles'
import { DoneMark } from '@/design/pieces/DoneMark'
import { LiveRegion } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'

interface CenterStatusProps {
  kind: 'wait' | 'done'
  title: string
  body?: string
  testID: string
  /** Border radius of the parent, so that the overlay covers exactly its area. */
  corners?: StyleProp<ViewStyle>
}

/** Covers its parent while a payment is being checked, and says when it is done. */
export function CenterStatus({ kind, title, body, testID, corners }: CenterStatusProps) {
  const words = body ? `${title}. ${body}` : title
  return (
    <View testID={testID} style={[styles.cover, corners]}>
      <LiveRegion
        words={words}
        accessible
        accessibilityViewIsModal
        accessibilityLabel={words}
        style={styles.card}
      >
        {kind === 'wait' ? <Ring /> : <DoneMark />}
        <Text style={styles.title}>{title}</Text>
        {!!body && <Text style={styles.body}>{body}</Text>}
      </LiveRegion>
    </View>
  )
}

const TURN_MS = 1000

function Ring() {
  const reducedMotion = useReducedMotion()
  const rotation = useSharedValue(0)
  useEffect(() => {
    if (reducedMotion) return
    // With `-1`, the ring turns until it unmounts.
    rotation.set(withRepeat(withTiming(360, { duration: TURN_MS, easing: Easing.linear }), -1))
    return () => cancelAnimation(rotation)
  }, [rotation, reducedMotion])
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${rotation.get()}deg` }] }))
  return <Animated.View style={[styles.ring, style]} />
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 20,
    alignItems: 'center',
    justifyContent: 'center',
    padding: theme.space[24],
    backgroundColor: web.scrim,
  },
  card: {
    minWidth: 210,
    maxWidth: 320,
    alignItems: 'center',
    gap: theme.space[12],
    paddingHorizontal: theme.space[32],
    paddingVertical: theme.space[24],
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  title: { ...appText.titleSm, color: web.text1, textAlign: 'center' },
  body: { ...appText.label, color: web.text2, textAlign: 'center' },
  ring: {
    width: 28,
    height: 28,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: web.line,
    borderTopColor: web.text1,
  },
})
