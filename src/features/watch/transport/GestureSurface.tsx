import { useEffect, useEffectEvent, useRef } from 'react'
import { Pressable, StyleSheet, View, type GestureResponderEvent } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { vordaTheme } from '@/design/vordaTheme'
import type { VideoPlayer } from '@/platform/video'
import {
  createPlayerGestures,
  type GestureFeedback,
  type GesturePointer,
} from '@/rules/watch/createPlayerGestures'

const { gesture } = vordaTheme.component.playerGesture.base.enabled

/**
 * A finger that moves this far is dragging, not tapping. Pulling the page down starts at the same distance.
 */
const DRAG_THRESHOLD_PT = 12
/** A click this soon after a touch is ignored, because browsers report each tap again as a click. */
const DUPLICATE_CLICK_MS = 500

const setRate = (player: VideoPlayer, rate: number) => void (player.playbackRate = rate)

interface GestureSurfaceProps {
  player: VideoPlayer
  /** True while the controls are visible, so that a tap hides them. */
  visible: boolean
  /** True during a long press. */
  longPressing: boolean
  onTap: () => void
  onSkip: (seconds: number) => void
  onFeedback: (event: GestureFeedback) => void
}

/** Handles taps, double taps and long presses on the picture. */
export function GestureSurface({
  player,
  visible,
  longPressing,
  onTap,
  onSkip,
  onFeedback,
}: GestureSurfaceProps) {
  const { locale } = useVorda()
  const gestures = useRef<ReturnType<typeof createPlayerGestures> | null>(null)
  const width = useRef(0)
  // Where the touch began; null when there is none, or when it has become a drag.
  const touchStart = useRef<{ x: number; y: number } | null>(null)
  const releasedAt = useRef(-Infinity)
  const tap = useEffectEvent(onTap)
  const skip = useEffectEvent(onSkip)
  const feedback = useEffectEvent(onFeedback)

  useEffect(() => {
    let mounted = true
    const machine = createPlayerGestures(
      {
        now: Date.now,
        setTimer: (action, ms) => setTimeout(action, ms),
        clearTimer: timer => clearTimeout(timer),
        skip: seconds => skip(seconds),
        rate: () => player.playbackRate,
        setRate: rate => setRate(player, rate),
        // A tap is reported late, because a second one may follow, and `cancel` does not stop the report. If
        // the surface has unmounted by then, the tap is ignored.
        tap: () => {
          if (mounted) tap()
        },
        feedback: event => feedback(event),
      },
      gesture,
    )
    gestures.current = machine
    return () => {
      machine.cancel()
      mounted = false
    }
  }, [player])

  /** In browsers, the event's type tells a mouse from a finger. Phones only report fingers. */
  function toPointer({ nativeEvent }: GestureResponderEvent): GesturePointer {
    const isMouse = 'type' in nativeEvent && String(nativeEvent.type).startsWith('mouse')
    return { x: nativeEvent.locationX, width: width.current, pointerType: isMouse ? 'mouse' : 'touch' }
  }

  function press(event: GestureResponderEvent) {
    touchStart.current = { x: event.nativeEvent.pageX, y: event.nativeEvent.pageY }
    gestures.current?.down(toPointer(event))
  }

  function release(event: GestureResponderEvent) {
    releasedAt.current = Date.now()
    if (!touchStart.current) return
    touchStart.current = null
    gestures.current?.up(toPointer(event))
    // Phones report no click after a touch, so it is reported here.
    gestures.current?.click()
  }

  function cancelTouch() {
    touchStart.current = null
    gestures.current?.cancel()
  }

  function move({ nativeEvent }: GestureResponderEvent) {
    // A long press continues when the finger moves.
    if (longPressing || !touchStart.current) return
    const { x, y } = touchStart.current
    if (Math.hypot(nativeEvent.pageX - x, nativeEvent.pageY - y) > DRAG_THRESHOLD_PT) cancelTouch()
  }

  return (
    <View
      testID="player-surface"
      onLayout={({ nativeEvent }) => void (width.current = nativeEvent.layout.width)}
      onStartShouldSetResponderCapture={() => true}
      onResponderGrant={press}
      onResponderMove={move}
      onResponderRelease={release}
      onResponderTerminate={cancelTouch}
      style={StyleSheet.absoluteFill}
    >
      {/* The parent handles touches. This button is for keyboards and screen readers. */}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={message(
          locale,
          visible ? 'playerTransport.hideControls' : 'playerTransport.showControls',
        )}
        onPress={() => {
          // Browsers report each tap again as a click, which is ignored.
          if (Date.now() - releasedAt.current > DUPLICATE_CLICK_MS) gestures.current?.click()
        }}
        style={StyleSheet.absoluteFill}
      />
    </View>
  )
}
