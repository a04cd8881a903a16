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
  played: SharedValue<number>
  /** The position that the clock shows, in seconds. */
  position: number
  total: number
  /** True when the bar is at the picture's lower edge, below the clock and the corner's buttons. */
  edge: boolean
  /** Called with the whole second under the finger during a drag, and with null at its end. */
  onScrub: (second: number | null) => void
  onSeek: (seconds: number) => void
  onStep: (direction: -1 | 1) => void
}

/**
 * The player's seek bar. During a drag, it follows the finger on the UI thread and calls JavaScript only when
 * the whole second changes.
 */
export function SeekBar({ played, position, total, edge, onScrub, onSeek, onStep }: SeekBarProps) {
  const { locale } = useVorda()
  const width = useSharedValue(0)
  const scrubbed = useSharedValue<number | null>(null)
  const reportedSecond = useSharedValue<number | null>(null)
  const shown = useDerivedValue(() => scrubbed.get() ?? played.get())
  const { height, reach } = edge ? EDGE_BAR : NORMAL_BAR

  /**
   * If the bar unmounts during a drag, the gesture never reports its end, so `onScrub(null)` is called here.
   */
  useEffect(() => () => onScrub(null), [onScrub])

  function fractionAt(x: number) {
    'worklet'
    return width.get() > 0 ? Math.min(1, Math.max(0, x / width.get())) : 0
  }

  function follow(x: number) {
    'worklet'
    const fraction = fractionAt(x)
    const second = Math.floor(fraction * total)
    scrubbed.set(fraction)
    if (second === reportedSecond.get()) return
    reportedSecond.set(second)
    scheduleOnRN(onScrub, second)
  }

  /**
   * The drag starts after one point of movement, otherwise the page could mistake it for a pull into the mini
   * player. Lifting the finger also activates the gesture, so that a tap seeks too.
   */
  const drag = Gesture.Pan()
    .withTestId('player-seek')
    .minDistance(1)
    .onTouchesDown(({ allTouches: [finger] }, touch) => {
      if (!finger) return
      const onCorner = edge && finger.y < reach && finger.x > width.get() - corner.target
      if (onCorner) touch.fail()
      else follow(finger.x)
    })
    .onTouchesUp((_, touch) => touch.activate())
    .onUpdate(finger => follow(finger.x))
    .onEnd((finger, released) => {
      if (!released || total <= 0) return
      const fraction = fractionAt(finger.x)
      played.set(fraction)
      scheduleOnRN(onSeek, fraction * total)
    })
    .onFinalize(() => {
      scrubbed.set(null)
      reportedSecond.set(null)
      scheduleOnRN(onScrub, null)
    })

  const moved = useAnimatedStyle(() => ({
    transform: [{ translateX: Math.max(0, shown.get() * width.get() - seekBar.knobSize / 2) }],
  }))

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
        aria-valuemax={Math.floor(total)}
        aria-valuenow={position}
        aria-valuetext={message(locale, 'playerTransport.positionValue', {
          time: spokenDuration(position, locale),
          duration: spokenDuration(total, locale),
        })}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1)}
        {...arrowKeys}
        onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
        style={{ height: height + reach, marginTop: -reach, paddingTop: reach }}
      >
        <DragArea />
        <View style={[styles.bar, edge && styles.atEdge]}>
          <PlaybackProgressLine played={shown} style={edge ? undefined : styles.normalRail} />
          <Animated.View style={[styles.knob, edge ? styles.knobAtEdge : styles.knobInBar, moved]} />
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
