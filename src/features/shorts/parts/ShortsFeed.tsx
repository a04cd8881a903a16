import { useState, useSyncExternalStore } from 'react'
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
import { useRestartWhenExpired } from './useRestartWhenExpired'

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
  useRestartWhenExpired({
    items: feed.items,
    page: feedState.page,
    watching: visible && !open,
    failed: players.failed(feedState.page),
    restart: clipId => onRestart(clipId, feedState),
  })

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
        // In a browser, a covered page reports a height of 0.
        if (newHeight === 0) return
        // Android scrolls by the exact height. With a rounded one, the shorts would slip out of place.
        setHeight(newHeight)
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
      {/* While the comments are open, the button has another icon, but it still closes the whole feed. */}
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
