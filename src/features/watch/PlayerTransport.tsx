import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'
import { appRadius } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { theme, web, fontWeightOf } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import type { VideoPlayer } from '@/platform/video'
import type { GestureFeedback } from '@/rules/watch/createPlayerGestures'
import { positionOf } from './parts/positionOf'
import { PlayerBottomBar } from './transport/PlayerBottomBar'
import { GestureSurface } from './transport/GestureSurface'
import { MiddleControls } from './transport/MiddleControls'
import { PlaybackProgressLine } from './transport/PlaybackProgressLine'
import { PlayerDim } from './transport/PlayerDim'
import { PlayerLoading } from './transport/PlayerLoading'
import { SeekLabel } from './transport/SeekLabel'
import { useControlsFade } from './transport/useControlsFade'
import { useIdleHiding } from './transport/useIdleHiding'
import { useTransportState } from './transport/useTransportState'

const { controls, gesture, speed } = vordaTheme.component.playerGesture.base.enabled
const STEP_SECONDS = gesture.seekStepSeconds

export interface PlayerTransportProps {
  /** To use another player, remount the component. */
  player: VideoPlayer
  visible: boolean
  onVisible: (visible: boolean) => void
  /** True while a sheet opened from the controls is open. The controls then don't hide by themselves. */
  hold: boolean
  /**
   * True while the player must not play, for example while the dialog about an app update is open. A spinner
   * then replaces the buttons in the middle.
   */
  blocked?: boolean
  /** True while the end card covers the video in place of the controls. */
  ended: boolean
  onSeek: (seconds: number) => void
  onPlay: () => void
  /** Called with the height of the controls at the bottom, in points; 0 while they are hidden. */
  onInset: (height: number) => void
  notice?: ReactNode
  corner?: ReactNode
  topTools?: ReactNode
  /**
   * The button in the upper left corner that leaves the page or fullscreen. It is shown with the controls.
   */
  leaveButton?: ReactNode
  fullscreen?: boolean
  /** True when the video has so little height that the buttons in the middle share a line with the clock. */
  tight?: boolean
  /** True when the clock has room for the position only, not for the duration. */
  briefClock?: boolean
}

/**
 * The controls over a video. The parent has to play or seek when `onPlay` or `onSeek` is called. The controls
 * pause the player themselves.
 */
export function PlayerTransport({
  player,
  visible,
  onVisible,
  hold,
  blocked = false,
  ended,
  onSeek,
  onPlay,
  onInset,
  notice,
  corner,
  topTools,
  leaveButton,
  fullscreen = false,
  tight = false,
  briefClock = false,
}: PlayerTransportProps) {
  const controlsShown = visible && !ended
  const { playing, isLoading, isSeeking, duration, currentSecond, playedFraction, showSeekTarget } =
    useTransportState(player, visible, fullscreen)
  const loading = isLoading || blocked
  const { dimMounted, dim } = useControlsFade(controlsShown)
  const [scrubSecond, setScrubSecond] = useState<number | null>(null)
  const [shownSkip, setShownSkip] = useState<Readonly<{
    side: 'back' | 'forward'
    seconds: number
    /** When the viewer skipped. Used as the label's `key`, so that its animation restarts. */
    at: number
  }> | null>(null)
  const [longPressing, setLongPressing] = useState(false)
  const restartIdleTimer = useIdleHiding({
    canHide: visible && playing && !hold && scrubSecond === null && !ended,
    ms: controls.idleTouchMs,
    hide: () => onVisible(false),
  })

  useEffect(() => {
    if (!shownSkip) return
    const timer = setTimeout(() => setShownSkip(null), gesture.feedbackMs)
    return () => clearTimeout(timer)
  }, [shownSkip])

  // The bottom bar reports its height while it is mounted, but not when it unmounts.
  const clearInset = useEffectEvent(() => onInset(0))
  useEffect(() => {
    if (!controlsShown) clearInset()
  }, [controlsShown])

  function seek(seconds: number) {
    restartIdleTimer()
    showSeekTarget(seconds)
    onSeek(seconds)
  }

  function skip(seconds: number) {
    const target = Math.max(0, positionOf(player) + seconds)
    seek(duration > 0 ? Math.min(duration, target) : target)
  }

  function togglePlay() {
    restartIdleTimer()
    if (player.playing) player.pause()
    else onPlay()
  }

  /** Shows a label for the gesture and hides the controls, which stay hidden after a long press. */
  function handleFeedback(event: GestureFeedback) {
    if (event.kind === 'hold') setLongPressing(event.on)
    else setShownSkip({ side: event.side, seconds: event.seconds, at: Date.now() })
    const longPressEnds = event.kind === 'hold' && !event.on
    if (!longPressEnds) onVisible(false)
  }

  return (
    // Fullscreen is a separate window, where gestures need their own root view.
    <GestureHandlerRootView onFocus={restartIdleTimer} style={styles.layer}>
      {!ended && (
        <GestureSurface
          player={player}
          visible={visible}
          longPressing={longPressing}
          onTap={() => {
            restartIdleTimer()
            onVisible(!visible)
          }}
          onSkip={skip}
          onFeedback={handleFeedback}
        />
      )}
      {dimMounted && !ended && (
        <Animated.View testID="player-dim" style={[styles.dim, { opacity: dim }]}>
          <PlayerDim />
        </Animated.View>
      )}
      {!visible && !fullscreen && !ended && !loading && (
        <PlaybackProgressLine
          testID="player-rest-line"
          playedFraction={playedFraction}
          style={styles.restLine}
        />
      )}
      {shownSkip && <SeekLabel key={shownSkip.at} side={shownSkip.side} seconds={shownSkip.seconds} />}
      {longPressing && (
        <View style={styles.speedRow}>
          <View style={styles.speed}>
            <Text style={styles.speedText}>{`${gesture.holdRate}× `}</Text>
            {/* Icons, because phones show the play character as a coloured emoji. */}
            <Icon name="playerPlay" size={speed.labelSize} color={web.text1} />
            <Icon name="playerPlay" size={speed.labelSize} color={web.text1} />
          </View>
        </View>
      )}
      {loading && !ended && <PlayerLoading />}
      {/* The buttons stay while the video loads after a skip, so the viewer can skip again. */}
      {controlsShown && !blocked && (!isLoading || isSeeking) && (
        <MiddleControls
          playing={playing}
          isLoading={isLoading}
          fullscreen={fullscreen}
          tight={tight}
          covered={shownSkip !== null}
          onBack={() => skip(-STEP_SECONDS)}
          onPlay={togglePlay}
          onForward={() => skip(STEP_SECONDS)}
        />
      )}
      {controlsShown && (
        <PlayerBottomBar
          playedFraction={playedFraction}
          position={scrubSecond ?? currentSecond}
          duration={duration}
          fullscreen={fullscreen}
          briefClock={briefClock}
          notice={notice}
          corner={corner}
          onInset={onInset}
          onScrub={setScrubSecond}
          onSeek={seek}
          onStep={direction => skip(direction * STEP_SECONDS)}
        />
      )}
      {controlsShown && leaveButton}
      {/* The open settings sheet is part of `topTools`, so they stay mounted while `hold` is true. */}
      {(controlsShown || hold) && topTools && (
        <View testID="player-top-tools" style={styles.topTools}>
          {topTools}
        </View>
      )}
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  dim: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  restLine: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  speedRow: {
    position: 'absolute',
    top: vordaTheme.dimension.x4,
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  speed: {
    minHeight: speed.minHeight,
    paddingHorizontal: speed.paddingX,
    borderRadius: appRadius.pill,
    backgroundColor: speed.color,
    flexDirection: 'row',
    alignItems: 'center',
  },
  speedText: { color: web.text1, fontSize: speed.labelSize, fontWeight: fontWeightOf(speed.labelWeight) },
  /** The right edge of these tools lines up with that of the fullscreen button at the bottom. */
  topTools: {
    position: 'absolute',
    top: 0,
    right: theme.space[4],
    flexDirection: 'row',
    alignItems: 'center',
  },
})
