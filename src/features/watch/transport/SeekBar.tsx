import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useVorda } from '@/client/useVorda'
import { spokenDuration } from '@/copy/labels'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import { DragArea } from '@/platform/dragArea'
import { PlaybackProgressLine } from './PlaybackProgressLine'

const { seekBar, fullscreen: corner } = vordaTheme.component.playerGesture.base.enabled

/** The height of a seek bar at the picture's lower edge, in points. */
export const EDGE_SEEK_BAR_HEIGHT = 14

/** The height of the bar, and how far above it a touch still counts, in points. */
const EDGE_BAR = { height: EDGE_SEEK_BAR_HEIGHT, reach: 18 }
const NORMAL_BAR = { height: 20, reach: 14 }

interface SeekBarProps {
  playedFraction: SharedValue<number>
  /** The position that the clock shows, in seconds. */
  position: number
  duration: number
  /** True when the bar is at the picture's lower edge, below the clock and the corner's buttons. */
  atEdge: boolean
  /** Called with the whole second under the finger during a drag, and with null at its end. */
  onScrub: (second: number | null) => void
  onSeek: (seconds: number) => void
  onStep: (direction: -1 | 1) => void
}

/**
 * The player's seek bar. During a drag, it follows the finger on the UI thread and calls JavaScript only when
 * the whole second changes.
 */
export function SeekBar({
  playedFraction,
  position,
  duration,
  atEdge,
  onScrub,
  onSeek,
  onStep,
}: SeekBarProps) {
  const { locale } = useVorda()
  const width = useSharedValue(0)
  const scrubFraction = useSharedValue<number | null>(null)
  const reportedSecond = useSharedValue<number | null>(null)
  const shownFraction = useDerivedValue(() => scrubFraction.get() ?? playedFraction.get())
  const { height, reach } = atEdge ? EDGE_BAR : NORMAL_BAR

  // If the bar unmounts during a drag, the gesture never reports its end, so `onScrub(null)` is called here.
  useEffect(() => () => onScrub(null), [onScrub])

  function fractionAt(x: number) {
    'worklet'
    return width.get() > 0 ? Math.min(1, Math.max(0, x / width.get())) : 0
  }

  function scrubTo(x: number) {
    'worklet'
    const fraction = fractionAt(x)
    const second = Math.floor(fraction * duration)
    scrubFraction.set(fraction)
    if (second === reportedSecond.get()) return
    reportedSecond.set(second)
    scheduleOnRN(onScrub, second)
  }

  // The drag starts after one point of movement, otherwise the page could mistake it for a pull into the mini
  // player. Lifting the finger also activates the gesture, so that a tap seeks too.
  const drag = Gesture.Pan()
    .withTestId('player-seek')
    .minDistance(1)
    .onTouchesDown(({ allTouches: [finger] }, stateManager) => {
      if (!finger) return
      // The bar's touch area extends behind the fullscreen button in the corner, which has priority.
      const isOnCorner = atEdge && finger.y < reach && finger.x > width.get() - corner.target
      if (isOnCorner) stateManager.fail()
      else scrubTo(finger.x)
    })
    .onTouchesUp((_, stateManager) => stateManager.activate())
    .onUpdate(finger => scrubTo(finger.x))
    .onEnd((finger, released) => {
      if (!released || duration <= 0) return
      const fraction = fractionAt(finger.x)
      playedFraction.set(fraction)
      scheduleOnRN(onSeek, fraction * duration)
    })
    .onFinalize(() => {
      scrubFraction.set(null)
      reportedSecond.set(null)
      scheduleOnRN(onScrub, null)
    })

  const knobStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: Math.max(0, shownFraction.get() * width.get() - seekBar.knobSize / 2) }],
  }))

  // Not written as a prop, because React Native's types have no `onKeyDown` for a `View`.
  const arrowKeys = {
    onKeyDown: ({ nativeEvent: { key } }: { nativeEvent: { key: string } }) => {
      if (key === 'ArrowLeft') onStep(-1)
      if (key === 'ArrowRight') onStep(1)
    },
  }

  return (
    <GestureDetector gesture={drag}>
      <View
        testID="player-seek"
        accessible
        focusable
        accessibilityRole="adjustable"
        accessibilityLabel={message(locale, 'playerTransport.position')}
        aria-valuemin={0}
        aria-valuemax={Math.floor(duration)}
        aria-valuenow={position}
        aria-valuetext={message(locale, 'playerTransport.positionValue', {
          time: spokenDuration(position, locale),
          duration: spokenDuration(duration, locale),
        })}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1)}
        {...arrowKeys}
        onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
        style={{ height: height + reach, marginTop: -reach, paddingTop: reach }}
      >
        <DragArea />
        <View style={[styles.bar, atEdge && styles.atEdge]}>
          <PlaybackProgressLine
            playedFraction={shownFraction}
            style={atEdge ? undefined : styles.normalRail}
          />
          <Animated.View style={[styles.knob, atEdge ? styles.knobAtEdge : styles.knobInBar, knobStyle]} />
        </View>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  bar: { flex: 1, justifyContent: 'center', pointerEvents: 'none' },
  atEdge: { justifyContent: 'flex-end' },
  normalRail: {
    backgroundColor: web.text3,
    borderRadius: appRadius.pill,
    boxShadow: `0 0 2px ${vordaTheme.color.bg['overlay-half']}`,
  },
  knob: {
    position: 'absolute',
    left: 0,
    width: seekBar.knobSize,
    height: seekBar.knobSize,
    borderRadius: appRadius.pill,
    backgroundColor: web.brand,
  },
  knobAtEdge: { bottom: (seekBar.railHeight - seekBar.knobSize) / 2 },
  knobInBar: { top: (NORMAL_BAR.height - seekBar.knobSize) / 2 },
})
