import { router } from 'expo-router'
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { useWorkDetail } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KIconButton } from '@/design/kit/KIconButton'
import { KProgress } from '@/design/kit/KProgress'
import { Spinner } from '@/design/kit/Spinner'
import { setBottomInset, useMiniPlayerBottomInset } from '@/design/screen/bottomInset'
import { web } from '@/design/theme'
import { useReducedMotion } from '@/design/useReducedMotion'
import { href } from '@/platform/links'
import { VideoView } from '@/platform/video'
import { SHEET_MOTION, sheetCloseMs } from '@/rules/design/sheetMotion'
import { miniBarSwipeAction, miniBarDragOffset } from '@/rules/playback/miniBar'
import { miniPlayer, type MiniPlayerTarget } from '@/rules/playback/miniPlayer'
import { watchPath } from '@/rules/watch/watchPath'
import { MiniBarContent, miniBarStyles } from '../../MiniBarFace'
import { miniBarBottom, miniBarHeight, MINI_BAR_MAX_WIDTH } from '../../miniBarRect'
import type { MiniPlayerArrival } from '../../miniPlayerArrival'
import type { MiniPlaybackState } from './createMiniPlayback'
import { useMiniPlayback } from './useMiniPlayback'

const ENTER = Easing.bezier(...SHEET_MOTION.enter)
const EXIT = Easing.bezier(...SHEET_MOTION.exit)

/** Distance in points that the bar slides up to appear, and down when its close button is pressed. */
const ENTRY_PT = 24
const SIDEWAYS_PT = 3 * SHEET_MOTION.activatePt

interface MiniBarProps {
  target: MiniPlayerTarget
  overTabs: boolean
  /** The watch page that is folding into the bar. */
  arrival: MiniPlayerArrival | null
  /** False while the page below plays a video of its own. */
  live: boolean
  /**
   * True while the watch page is still folding into the bar. Meanwhile, the bar can't be expanded, and the
   * close button takes effect only afterwards.
   */
  arriving: boolean
}

/** The visible part of `MiniPlayer`: a bar with the video, its titles and buttons. */
export function MiniBar({ target, overTabs, arrival, live, arriving }: MiniBarProps) {
  const { locale } = useVorda()
  // The language of the titles in `target`.
  const [titleLocale] = useState(locale)
  const work = useWorkDetail(locale === titleLocale ? null : target.workSlug).data?.work
  const { fontScale } = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const coveredHeight = useMiniPlayerBottomInset()
  const reducedMotion = useReducedMotion()
  const { player, state, seamless, toggle, retry, leave, stop, handOver } = useMiniPlayback(target, live)
  // Kept for the bar's whole life, as `arrival` is cleared after the fold.
  const [initialArrival] = useState(arrival)
  const offset = useSharedValue(initialArrival ? 0 : ENTRY_PT)
  const opacity = useSharedValue(initialArrival ? 1 : 0)
  const pictureOpacity = useSharedValue(seamless ? 1 : 0)
  const [pressed, setPressed] = useState(false)
  // True after a drag, which must not count as a press as well.
  const wasDragged = useSharedValue(false)

  const height = miniBarHeight(fontScale)
  const bottom = miniBarBottom({ bottom: insets.bottom, overTabs, coveredHeight })
  const ms = reducedMotion ? 0 : SHEET_MOTION.ms

  useLayoutEffect(() => {
    setBottomInset('miniPlayer', bottom + height)
    return () => setBottomInset('miniPlayer', 0)
  }, [bottom, height])

  const enter = useEffectEvent(() => {
    offset.set(withTiming(0, { duration: ms, easing: ENTER }))
    opacity.set(withTiming(1, { duration: ms, easing: ENTER }))
  })
  useEffect(() => enter(), [])

  // True when the close button was pressed while the page was still folding. The bar closes once the page has
  // folded.
  const [closePending, setClosePending] = useState(false)

  /** Slides the bar out and closes it. After a swipe, the bar keeps the speed of the finger. */
  function slideOut(velocity: number | null) {
    // `leave` returns false if the bar is already being closed or expanded.
    if (!leave()) return
    stop()
    const travel = bottom + height
    const swiped = velocity !== null
    const timing = swiped
      ? { duration: reducedMotion ? 0 : sheetCloseMs(travel, velocity), easing: Easing.linear }
      : { duration: ms, easing: EXIT }
    offset.set(withTiming(swiped ? Math.max(0, offset.get()) + travel : ENTRY_PT, timing))
    opacity.set(
      withTiming(0, timing, finished => {
        'worklet'
        if (finished) scheduleOnRN(miniPlayer.close)
      }),
    )
  }

  const closeAfterFold = useEffectEvent(() => slideOut(null))
  useEffect(() => {
    if (closePending && !arriving) closeAfterFold()
  }, [closePending, arriving])

  function close(velocity: number | null) {
    if (arriving) setClosePending(true)
    else slideOut(velocity)
  }

  function expand() {
    if (arriving || !leave()) return
    const { seconds, mediaVersionId } = handOver()
    const expandedTarget = miniPlayer.expand(seconds, mediaVersionId)
    // `expandedTarget` is null if the mini player has already been closed.
    if (expandedTarget) router.push(href(watchPath(expandedTarget.episodeId)))
  }

  const pan = Gesture.Pan()
    .withTestId('mini-player-drag')
    .activeOffsetY([-SHEET_MOTION.activatePt, SHEET_MOTION.activatePt])
    .failOffsetX([-SIDEWAYS_PT, SIDEWAYS_PT])
    .onBegin(() => wasDragged.set(false))
    .onStart(() => wasDragged.set(true))
    .onUpdate(finger => offset.set(miniBarDragOffset(finger.translationY)))
    .onEnd((finger, released) => {
      const swipeAction = released ? miniBarSwipeAction(finger.translationY, finger.velocityY) : 'stay'
      if (swipeAction === 'close') scheduleOnRN(close, finger.velocityY)
      else if (swipeAction === 'expand' && !arriving) scheduleOnRN(expand)
      else offset.set(withTiming(0, { duration: ms, easing: ENTER }))
    })

  const barStyle = useAnimatedStyle(() => {
    // The bar fades in during the last part of the watch page's fold, from `showFrom` to 1.
    const arrivalOpacity = initialArrival
      ? (initialArrival.progress.get() - initialArrival.showFrom) / (1 - initialArrival.showFrom)
      : 1
    return {
      opacity: Math.min(1, Math.max(0, arrivalOpacity)) * opacity.get(),
      transform: [{ translateY: offset.get() }],
    }
  })
  const { failure, ended, fraction } = state
  const shownTarget = {
    ...target,
    title: state.playback?.title ?? target.title,
    workTitle: work?.title ?? target.workTitle,
  }
  // After the end, the still picture is shown instead of the last frame, which is often black.
  const pictureStyle = useAnimatedStyle(() => ({ opacity: ended ? 0 : pictureOpacity.get() }))

  const failureText =
    failure && message(locale, failure === 'error' ? 'miniPlayer.loadFailed' : 'miniPlayer.unavailable')

  return (
    <View style={[styles.dock, { bottom }]}>
      <GestureDetector gesture={pan}>
        <Animated.View testID="mini-player" style={[styles.bar, { height }, barStyle]}>
          <View style={[miniBarStyles.bar, pressed && styles.pressed]}>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={message(locale, 'miniPlayer.nowPlaying', {
                title: shownTarget.title,
                work: failureText ?? shownTarget.workTitle,
              })}
              accessibilityHint={message(locale, 'miniPlayer.expand')}
              onPressIn={() => setPressed(true)}
              onPressOut={() => setPressed(false)}
              onPress={() => {
                if (!wasDragged.get()) expand()
              }}
              style={miniBarStyles.main}
            >
              <MiniBarContent target={shownTarget} failure={failureText}>
                <Animated.View style={[StyleSheet.absoluteFill, pictureStyle]}>
                  <VideoView
                    player={player}
                    fit="cover"
                    style={StyleSheet.absoluteFill}
                    onFirstFrame={() => pictureOpacity.set(withTiming(1, { duration: ms, easing: ENTER }))}
                  />
                </Animated.View>
              </MiniBarContent>
            </Pressable>
            <PlayControl state={state} onRetry={retry} onToggle={toggle} />
            <KIconButton label={message(locale, 'miniPlayer.close')} onPress={() => close(null)}>
              <Icon name="close" color={web.text1} />
            </KIconButton>
            <KProgress
              value={fraction}
              label={message(locale, 'miniPlayer.progress')}
              layout={miniBarStyles.rail}
            />
          </View>
        </Animated.View>
      </GestureDetector>
    </View>
  )
}

interface PlayControlProps {
  state: MiniPlaybackState
  onRetry: () => void
  onToggle: () => void
}

/** The play button. After an error, a retry button replaces it; while loading, a spinner does. */
function PlayControl({ state, onRetry, onToggle }: PlayControlProps) {
  const { locale } = useVorda()
  const { failure, ready, playState } = state
  if (failure === 'unavailable') return null
  if (failure === 'error') {
    return (
      <KIconButton label={message(locale, 'miniPlayer.retry')} onPress={onRetry}>
        <Icon name="retry" color={web.text1} />
      </KIconButton>
    )
  }
  if (!ready || playState === 'loading') {
    return (
      <View
        accessible
        accessibilityRole="progressbar"
        accessibilityLabel={message(locale, 'miniPlayer.loading')}
        style={miniBarStyles.control}
      >
        <Spinner diameter={20} color={web.text2} />
      </View>
    )
  }
  const playing = playState === 'playing'
  return (
    <KIconButton label={message(locale, playing ? 'miniPlayer.pause' : 'miniPlayer.play')} onPress={onToggle}>
      <Icon name={playing ? 'playerPause' : 'playerPlay'} color={web.text1} filled />
    </KIconButton>
  )
}

const styles = StyleSheet.create({
  dock: {
    position: 'absolute',
    left: web.gutter,
    right: web.gutter,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  bar: {
    width: '100%',
    maxWidth: MINI_BAR_MAX_WIDTH,
    borderRadius: appRadius.card,
    boxShadow: '0 6px 20px rgba(0, 0, 0, 0.45)',
  },
  pressed: { backgroundColor: web.surface3 },
})
