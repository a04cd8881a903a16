import { useEffect, useEffectEvent, useRef } from 'react'
import { FlatList, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { ClipFeedItem } from '@/contract/catalog'
import { useBottomInset } from '@/design/screen/bottomInset'
import { onlyInBrowsers } from '@/platform/webOnly'
import { clipFeedPageCount, type ClipFeed } from '@/rules/shorts/clipFeed'
import { settledClipPage } from '@/rules/shorts/clipPager'
import type { ClipFeedState, createClipFeedState } from '@/rules/shorts/createClipFeedState'
import { ClipEndPage } from './ClipEndPage'
import { CLIP_COMMENT_FIELD_HEIGHT, ClipPage } from './ClipPage'
import type { ClipPlayers } from './createClipPlayerPool'
import type { ClipComments } from './useClipComments'

interface FeedProps {
  feed: ClipFeed<ClipFeedItem>
  /** Height of each page, in points. */
  height: number
  feedState: ClipFeedState
  control: ReturnType<typeof createClipFeedState>
  players: ClipPlayers
  comments: ClipComments
  /** Id of the short whose comments should open, if the app was opened by a link to a comment. */
  linkedClipId: string | null
  onRestart: () => void
}

/** Within this many points of a page's top, the feed counts as settled on that page. */
const SETTLED_PT = 2

interface SnapPointsProps {
  count: number
  height: number
}

/**
 * An empty view for each page, where browsers stop scrolling. The pages can't do this themselves, because the
 * list removes distant pages, and Safari then scrolls on by itself through the whole feed.
 */
const SnapPoints = ({ count, height }: SnapPointsProps) => (
  <View style={{ position: 'absolute', left: 0, right: 0, pointerEvents: 'none' }}>
    {Array.from({ length: count }, (_, index) => (
      // With `always`, a quick fling doesn't skip pages.
      <View
        key={index}
        style={[{ height }, { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object]}
      />
    ))}
  </View>
)

/** The pager of `ShortsFeed`, with one short per page. */
export function Feed({
  feed,
  height,
  feedState,
  control,
  players,
  comments,
  linkedClipId,
  onRestart,
}: FeedProps) {
  const { page, paused, muted } = feedState
  const { open, box, show } = comments
  const bottomInset = Math.max(useSafeAreaInsets().bottom, useBottomInset())

  const pager = useRef<FlatList<ClipFeedItem | null>>(null)
  const scrollToPage = useEffectEvent((pageHeight: number) =>
    pager.current?.scrollToOffset({ offset: page * pageHeight, animated: false }),
  )
  useEffect(() => scrollToPage(height), [height])
  function settle(offset: number) {
    if (!open) control.showPage(settledClipPage(offset, height, clipFeedPageCount(feed)))
  }
  /** Browsers don't fire `onMomentumScrollEnd`, so the feed counts as settled when a page is at the top. */
  function handleScroll(offset: number) {
    if (Math.abs(offset - Math.round(offset / height) * height) < SETTLED_PT) settle(offset)
  }

  // `null` stands for the page after the last short.
  const pages: (ClipFeedItem | null)[] = feed.ended ? [...feed.items, null] : [...feed.items]
  return (
    <FlatList
      ref={pager}
      testID="clips-pager"
      // Leaves sideways swipes to the gestures around the list, such as the one that closes the page.
      // Otherwise the browser would handle them itself.
      style={onlyInBrowsers<object>({ touchAction: 'pan-y', scrollSnapType: 'y mandatory' })}
      data={pages}
      extraData={[feedState, players, box, bottomInset]}
      keyExtractor={clip => clip?.id ?? 'end'}
      getItemLayout={(_, index) => ({ length: height, offset: height * index, index })}
      initialNumToRender={1}
      maxToRenderPerBatch={2}
      windowSize={3}
      // On Android, a page that was removed while it was out of sight would be black when it comes back.
      removeClippedSubviews={false}
      pagingEnabled
      // In browsers, `pagingEnabled` would add snap points that change while the list scrolls.
      {...onlyInBrowsers({
        pagingEnabled: false,
        ListHeaderComponent: <SnapPoints count={pages.length} height={height} />,
        // With this size, the list adds and removes pages halfway through a scroll to the next page. With the
        // size above, it would do so at the start, and Safari would then return to the previous page.
        windowSize: 2,
      })}
      decelerationRate="fast"
      disableIntervalMomentum
      showsVerticalScrollIndicator={false}
      scrollEnabled={!open}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => handleScroll(nativeEvent.contentOffset.y)}
      onMomentumScrollEnd={({ nativeEvent }) => settle(nativeEvent.contentOffset.y)}
      renderItem={({ item: clip, index }) =>
        clip ? (
          <ClipPage
            item={clip}
            height={height}
            box={box}
            bottom={bottomInset + CLIP_COMMENT_FIELD_HEIGHT}
            player={players.player(index)}
            active={index === page}
            opensComments={clip.id === linkedClipId}
            failed={players.failed(index)}
            paused={paused}
            muted={muted}
            onTogglePlay={() => {
              // If the video was prevented from playing, `resume` starts it, and the feed isn't paused.
              if (paused || !players.resume()) control.togglePlay()
            }}
            onToggleMute={control.toggleSound}
            onComments={show}
            onRetry={() => players.retry(index)}
          />
        ) : (
          <ClipEndPage height={height} empty={false} onRestart={onRestart} />
        )
      }
    />
  )
}
