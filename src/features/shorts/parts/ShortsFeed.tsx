import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { useCommentAndThanksParams } from '@/design/navigation/useCommentAndThanksParams'
import { BackButton } from '@/design/sheet/BackButton'
import { kit, theme, web } from '@/design/theme'
import { clipStartId } from '@/rules/shorts/clipFeed'
import { clipWords } from '@/rules/shorts/clipWords'
import { createClipFeedState, type ClipFeedState } from '@/rules/shorts/createClipFeedState'
import { ClipCommentsSheet } from './ClipCommentsSheet'
import { ClipEndPage } from './ClipEndPage'
import { ClipPlayerOwner } from './ClipPlayerOwner'
import { Feed } from './Feed'
import { FeedLoadMessage } from './FeedLoadMessage'
import { SwipeToClose } from './SwipeToClose'
import { useClipComments, type OpenClipCommentsProps } from './useClipComments'
import { useClipFeed } from './useClipFeed'
import { useClipPlayback } from './useClipPlayback'
import { useClipsVisible } from './useClipsVisible'

interface ShortsFeedProps extends OpenClipCommentsProps {
  /** Id of the short that the feed starts with. */
  start?: string
  onClose?: () => void
  onDropStart?: () => void
  /** Playback state of the feed that this one replaces. */
  previousState?: ClipFeedState
  /** Called to restart the feed at a short, with the current playback state. */
  onRestart: (clipId?: string, previousState?: ClipFeedState) => void
}

/** After this time the video addresses of a short may have expired. */
const EXPIRES_AFTER_MS = 3_600_000

/** One shorts feed, with its comments, error banner and close button. */
export function ShortsFeed({
  start,
  onClose,
  onDropStart,
  previousState,
  onRestart,
  ...commentsProps
}: ShortsFeedProps) {
  const { locale } = useVorda()
  const say = useWords(clipWords)
  const insets = useSafeAreaInsets()
  const { params } = useCommentAndThanksParams()
  const [height, setHeight] = useState(0)
  const [control] = useState(() => createClipFeedState(previousState))
  const feedState = useSyncExternalStore(control.subscribe, control.get, control.get)
  const visible = useClipsVisible()
  const { feed, error, retry } = useClipFeed(start, feedState.furthest, visible)
  const { players, positions, publish } = useClipPlayback(feed.items, feedState, visible, control)
  const comments = useClipComments(feed.items[feedState.page] ?? null, commentsProps)
  const { open, layoutStore } = comments
  const hasClips = feed.items.length > 0
  const loadedAt = useRef<Record<string, number>>({})
  useEffect(() => {
    const loadTimes = feed.items.map(({ id }) => [id, Date.now()])
    loadedAt.current = { ...Object.fromEntries(loadTimes), ...loadedAt.current }
  }, [feed.items])
  const restartIfExpired = useEffectEvent((_failed: number | null) => {
    const clip = feed.items[feedState.page]
    if (clip && Math.abs(Date.now() - (loadedAt.current[clip.id] ?? 0)) >= EXPIRES_AFTER_MS)
      onRestart(clip.id, feedState)
  })
  /** Index of the page on screen if its video failed to load, otherwise null. */
  const failedPage = players.failed(feedState.page) ? feedState.page : null
  /**
   * When the feed becomes visible, the comments close or the video fails, restarts the feed if the video's
   * address may have expired.
   */
  useEffect(() => {
    if (visible && !open) restartIfExpired(failedPage)
  }, [visible, open, failedPage])

  function renderContent() {
    if (!hasClips) {
      return feed.ended ? (
        <ClipEndPage height={height} empty onRestart={() => onRestart()} />
      ) : (
        <FeedLoadMessage error={error} retry={retry} />
      )
    }
    if (height === 0) return null
    return (
      <Feed
        feed={feed}
        height={height}
        feedState={feedState}
        control={control}
        players={players}
        comments={comments}
        linkedClipId={params.comment ? clipStartId(start) : null}
        onRestart={() => onRestart()}
      />
    )
  }

  return (
    <SwipeToClose
      testID="clips-feed"
      enabled={onClose !== undefined && !open}
      onCloseStart={onDropStart}
      onClose={onClose}
      onHeight={newHeight => {
        /** In a browser, a covered page reports a height of 0. */
        if (newHeight === 0) return
        setHeight(Math.round(newHeight))
        layoutStore.measure('page', newHeight)
      }}
    >
      {visible && (
        <ClipPlayerOwner
          items={feed.items}
          active={feedState.page}
          playing={!feedState.paused}
          muted={feedState.muted}
          positions={positions}
          publish={publish}
        />
      )}
      {renderContent()}
      {hasClips && error && (
        <Pressable
          accessibilityRole="button"
          onPress={retry}
          style={[styles.banner, { top: insets.top + theme.space[12] }]}
        >
          <Text numberOfLines={2} style={styles.text}>
            {say('moreFailed')}
          </Text>
        </Pressable>
      )}
      <ClipCommentsSheet comments={comments} />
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
    </SwipeToClose>
  )
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    left: 56,
    right: 56,
    padding: theme.space[10],
    borderRadius: appRadius.card,
    backgroundColor: web.surface3,
  },
  text: { ...appText.label, color: web.text1, textAlign: 'center' },
  back: { position: 'absolute', left: 2 },
})
