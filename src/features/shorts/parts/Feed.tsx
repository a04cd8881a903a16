import { useFocusEffect } from 'expo-router'
import { use, useCallback, useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'
import { FlatList, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, {
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { ClipFeedItem } from '@/contract/catalog'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { Spinner } from '@/design/kit/Spinner'
import { useFootCover } from '@/design/screen/footCover'
import { WRITING_SCRIM } from '@/design/sheet/sheetLook'
import { BackButton } from '@/design/sheet/BackButton'
import { kit, theme, web } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { usePageParams } from '@/design/navigation/usePageParams'
import { useCommentLayout } from '@/features/comments/useCommentLayout'
import { useUpdateAsked } from '@/features/support/useUpdateAsked'
import { useViewAfterPlay } from '@/features/watch/useViewAfterPlay'
import { appActivity } from '@/platform/appActivity'
import { keyboard } from '@/platform/keyboard'
import { pagerStyles } from '@/platform/pager'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'
import { soundtrack } from '@/rules/playback/soundtrack'
import { clipFeedPageCount, clipStartId, clipStartMissed } from '@/rules/shorts/clipFeed'
import { settledClipPage } from '@/rules/shorts/clipPager'
import { CLIP_SWIPE_MOTION, clipSwipeGoesBack } from '@/rules/shorts/clipSwipe'
import { clipWords } from '@/rules/shorts/clipWords'
import { ZoomStageTop } from '@/shell/frame/zoom/ZoomStageTop'
import { ClipCommentsSheet, type CommentsRequest } from './ClipCommentsSheet'
import { ClipEndPage, ClipPage } from './ClipPage'
import { ClipPlayerOwner, clipPlayerLease, type ClipPlayerLease } from './ClipPlayerOwner'
import { EMPTY_CLIP_PLAYERS, type ClipPositions } from './createClipPool'
import { useClipAnalytics } from './useClipAnalytics'
import { useClipFeed } from './useClipFeed'

interface FeedProps {
  /** The clip that the feed was asked to begin with. */
  start?: string
  onClose?: () => void
  onDropStart?: () => void
  onRestart: () => void
}

const UPRIGHT = 9 / 16
/** The field for a comment, at the foot of each page. */
const FOOT = 44
/** How near the top of a page, in points, counts as on it. */
const AT_REST = 2

const ENTER = Easing.bezier(...SHEET_MOTION.enter)
const EXIT = Easing.bezier(...SHEET_MOTION.exit)

/** One feed of shorts from its beginning to its end. */
export function Feed({ start, onClose, onDropStart, onRestart }: FeedProps) {
  const { viewer, locale } = useVorda()
  const words = useWords(clipWords)
  const insets = useSafeAreaInsets()
  const covered = useFootCover()
  const window = useWindowDimensions()
  const still = useReducedMotion()
  const stage = use(ZoomStageTop)
  const toast = useToast()
  const { params, drop } = usePageParams()
  const viewerId = viewer?.id ?? null

  const [active, setActive] = useState(0)
  /** Going back must not give up a page that is on its way. */
  const [furthest, setFurthest] = useState(0)
  const [height, setHeight] = useState(0)
  const [paused, setPaused] = useState(false)
  const [muted, setMuted] = useState(false)
  const [sheet, setSheet] = useState<(CommentsRequest & { open: boolean }) | null>(null)
  const [focused, setFocused] = useState(false)
  const [lease, setLease] = useState<ClipPlayerLease | null>(null)
  /** Where clips go on after the feed was out of sight. */
  const [positions] = useState<ClipPositions>(() => [null, null, null])
  const appActive = useSyncExternalStore(appActivity.onChange, appActivity.isActive, appActivity.isActive)
  const updateAsked = useUpdateAsked()
  const live = focused && appActive && !updateAsked
  /** An episode that the viewer starts in the mini player pauses the short, and the other way round. */
  const plays = live && !paused
  const giveWay = useEffectEvent(() => setPaused(true))
  useEffect(() => (plays ? soundtrack.begin(() => giveWay()) : undefined), [plays])

  /* Pages of the feed */

  const { feed, begun, error, retry } = useClipFeed(start, furthest, live)
  const tellMissed = useEffectEvent(() => {
    if (clipStartMissed(start, feed.items[0]?.id)) toast(words('missed'))
  })
  useEffect(() => {
    if (begun) tellMissed()
  }, [begun])

  /* The clip on screen */

  const item = feed.items[active] ?? null
  const players = (live && lease?.players) || EMPTY_CLIP_PLAYERS
  const player = players.player(active)
  useViewAfterPlay(player, 'CLIP', item?.id ?? null, viewerId)
  useClipAnalytics(item, plays, player)

  const open = sheet?.open === true
  const aspect = item && item.width > 0 && item.height > 0 ? item.width / item.height : UPRIGHT
  const comments = useCommentLayout(open, aspect)
  const box = open
    ? {
        height: comments.videoHeight,
        width: aspect < 1 ? comments.videoWidth : undefined,
        crop: comments.writing,
      }
    : null

  const pager = useRef<FlatList<ClipFeedItem | null>>(null)
  const stay = useEffectEvent((page: number) =>
    pager.current?.scrollToOffset({ offset: active * page, animated: false }),
  )
  useEffect(() => {
    if (height > 0) stay(height)
  }, [height])
  function settle(offset: number) {
    const page = settledClipPage(offset, height, clipFeedPageCount(feed))
    if (open || page === active) return
    setActive(page)
    setFurthest(Math.max(furthest, page))
    setPaused(false)
  }
  /** Each fling stops on a page; browsers don't tell of its end. */
  function follow(offset: number) {
    if (height > 0 && Math.abs(offset - Math.round(offset / height) * height) < AT_REST) settle(offset)
  }

  /* A swipe to the side leaves */

  const drag = useSharedValue(0)
  const origin = useSharedValue(0)
  const leaving = useSharedValue(0)
  const size = useSharedValue({ width: 1, height: 1 })
  useFocusEffect(
    useCallback(() => {
      drag.set(0)
      leaving.set(0)
      setFocused(true)
      return () => {
        setFocused(false)
        setSheet(before => before && { ...before, open: false })
      }
    }, [drag, leaving]),
  )
  const close = () => onClose?.()
  const dropStart = () => onDropStart?.()
  const leave = () => {
    stage?.away()
    close()
  }
  const comeBack = () => {
    'worklet'
    drag.set(withTiming(0, { duration: still ? 0 : SHEET_MOTION.ms, easing: ENTER }))
  }
  const swipe = Gesture.Pan()
    .enabled(onClose !== undefined && !open)
    .activeOffsetX([-3 * SHEET_MOTION.activatePt, 3 * SHEET_MOTION.activatePt])
    .failOffsetY([-2 * SHEET_MOTION.activatePt, 2 * SHEET_MOTION.activatePt])
    .onStart(finger => origin.set(finger.translationX))
    .onUpdate(finger => {
      if (!still && leaving.get() === 0) drag.set(finger.translationX - origin.get())
    })
    .onEnd((finger, released) => {
      if (!released || !clipSwipeGoesBack(finger.translationX, finger.velocityX, window.width)) {
        if (leaving.get() === 0) comeBack()
        return
      }
      if (still) return scheduleOnRN(close)
      scheduleOnRN(dropStart)
      leaving.set(
        withTiming(1, { duration: SHEET_MOTION.ms, easing: EXIT }, finished => {
          'worklet'
          if (finished) scheduleOnRN(leave)
        }),
      )
    })
  const moved = useAnimatedStyle(() => {
    const p = Math.min(1, Math.abs(drag.get()) / size.get().width)
    const q = leaving.get()
    const { dropShrink, shrink, sink } = CLIP_SWIPE_MOTION
    return {
      borderRadius: appRadius.card * Math.min(1, 4 * p + q),
      opacity: 1 - q,
      transform: [
        { translateX: drag.get() },
        { translateY: (sink * p + q) * size.get().height },
        { scale: 1 - shrink * p - dropShrink * q },
      ],
    }
  })

  const pages: (ClipFeedItem | null)[] = feed.ended ? [...feed.items, null] : [...feed.items]

  function content() {
    if (feed.items.length === 0 && feed.ended)
      return <ClipEndPage height={height} empty onRestart={onRestart} />
    if (feed.items.length === 0) {
      return (
        <View style={styles.centred}>
          {error ? (
            <>
              <Text accessibilityRole="alert" style={styles.text}>
                {error}
              </Text>
              <KButton onPress={retry}>{message(locale, 'common.retry')}</KButton>
            </>
          ) : (
            <View accessible accessibilityRole="progressbar" accessibilityLabel={words('loading')}>
              <Spinner diameter={32} color={web.text1} />
            </View>
          )}
        </View>
      )
    }
    if (height === 0) return null
    return (
      <FlatList
        ref={pager}
        testID="clips-pager"
        style={pagerStyles.list}
        data={pages}
        extraData={[active, paused, muted, players, box]}
        keyExtractor={clip => clip?.id ?? 'end'}
        getItemLayout={(_, index) => ({ length: height, offset: height * index, index })}
        initialNumToRender={1}
        maxToRenderPerBatch={2}
        windowSize={3}
        pagingEnabled
        decelerationRate="fast"
        disableIntervalMomentum
        showsVerticalScrollIndicator={false}
        scrollEnabled={!open}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
        onMomentumScrollEnd={({ nativeEvent }) => settle(nativeEvent.contentOffset.y)}
        renderItem={({ item: clip, index }) =>
          clip ? (
            <ClipPage
              item={clip}
              height={height}
              box={box}
              bottom={Math.max(insets.bottom, covered) + FOOT}
              player={players.player(index)}
              active={index === active}
              linksComment={Boolean(params.comment) && clip.id === clipStartId(start)}
              failed={players.failed(index)}
              paused={paused}
              muted={muted}
              onTogglePlay={() => {
                /** A browser may have waited for a first tap. */
                if (paused || !players.resume()) setPaused(!paused)
              }}
              onToggleMute={() => setMuted(before => !before)}
              onComments={request => setSheet({ ...request, open: true })}
              onRetry={() => players.retry(index)}
            />
          ) : (
            <ClipEndPage height={height} empty={false} onRestart={onRestart} />
          )
        }
      />
    )
  }

  return (
    <View style={styles.stage}>
      <GestureDetector gesture={swipe}>
        <Animated.View
          testID="clips-feed"
          onLayout={({ nativeEvent: { layout } }) => {
            size.set({ width: Math.max(1, layout.width), height: Math.max(1, layout.height) })
            setHeight(Math.round(layout.height))
            comments.room.measure('page', layout.height)
          }}
          style={[styles.screen, pagerStyles.frame, moved]}
        >
          {live && (
            <ClipPlayerOwner
              items={feed.items}
              active={active}
              playing={!paused}
              muted={muted}
              positions={positions}
              publish={(owner, next) => setLease(before => clipPlayerLease(before, owner, next))}
            />
          )}
          {content()}
          {feed.items.length > 0 && error && (
            <Pressable
              accessibilityRole="button"
              onPress={retry}
              style={[styles.banner, { top: insets.top + theme.space[12] }]}
            >
              <Text numberOfLines={2} style={styles.text}>
                {words('moreFailed')}
              </Text>
            </Pressable>
          )}
          {comments.writing && <Pressable aria-hidden onPress={keyboard.dismiss} style={styles.dim} />}
          <ClipCommentsSheet
            sheet={sheet}
            height={comments.sheetHeight}
            bottom={comments.keyboardInset}
            room={comments.room}
            onClose={() => {
              sheet?.refresh()
              setSheet(before => before && { ...before, open: false })
              drop('comment')
            }}
          />
          {onClose && (
            <BackButton
              overVideo
              testID="clips-close"
              label={message(locale, 'shorts.close')}
              onPress={onClose}
              layout={[styles.back, { top: insets.top + 2 }]}
            >
              <Icon name={open ? 'arrowBack' : 'back'} size={kit.ibtnIcon} color={web.text1} />
            </BackButton>
          )}
        </Animated.View>
      </GestureDetector>
    </View>
  )
}

const styles = StyleSheet.create({
  /** Shows around the page while a swipe takes it away. */
  stage: { flex: 1, backgroundColor: web.scrim },
  screen: { flex: 1, overflow: 'hidden', backgroundColor: web.canvas },
  centred: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[16],
    padding: web.gutter,
  },
  text: { ...appText.label, color: web.text1, textAlign: 'center' },
  banner: {
    position: 'absolute',
    left: 56,
    right: 56,
    padding: theme.space[10],
    borderRadius: appRadius.card,
    backgroundColor: web.surface3,
  },
  dim: { ...StyleSheet.absoluteFill, ...WRITING_SCRIM },
  back: { position: 'absolute', left: 2 },
})
