import { useRef, useState, type ReactNode, type WheelEvent } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useCommentLayout } from '@/features/comments/useCommentLayout'
import { useCommentLayoutValue } from '@/features/comments/useCommentLayoutValue'
import { WatchComments, type WatchCommentsProps } from '@/features/playback/WatchComments'
import { useFirstRenderDone } from '@/features/playback/WatchDataProvider'
import { InertView } from '@/platform/inertPage'
import { usePinnedScroll, useWatchScroll } from '../../useWatchScroll'
import { WatchPinnedScroll } from '../../WatchPinnedScroll'
import { ConversationBackButton } from '../ConversationBackButton'
import { NOTICE_ASPECT, useStageHeight } from '../useStageHeight'
import { PageOverlay } from './FullscreenHost'
import { StageLayoutContext, type SceneAccess } from './StageLayout'

interface StageInfoProps extends Pick<
  WatchCommentsProps,
  'episodeId' | 'thread' | 'workSlug' | 'episodeTitle' | 'channel'
> {
  /** Width over height of the video that is shown or loading; null when a notice is shown instead. */
  aspect: number | null
  /**
   * Aspect ratio of the space that the page reserves for the video while comments are closed. By default,
   * that of the video.
   */
  stageAspect?: number | null
  stage: ReactNode
  children: ReactNode
}

/**
 * Shows the player, or a notice in its place, above the page's other content. `children` stay mounted when
 * the player changes.
 */
export function StageInfo(props: StageInfoProps) {
  // The first render contains only the player, so that the page opens quickly.
  const firstRenderDone = useFirstRenderDone()
  const isPinned = useWatchScroll() !== null
  if (isPinned) return <PinnedStage {...props} />
  return (
    <>
      {props.stage}
      {firstRenderDone && props.children}
      <PageOverlay />
    </>
  )
}

/** Keeps the player at the top while the content below it scrolls. Viewers can open the comments here. */
function PinnedStage({ aspect, stageAspect = aspect, stage, children, ...commentsProps }: StageInfoProps) {
  const { listRef, conversationOpen, setConversationOpen } = usePinnedScroll()
  // The first render contains only the player, so that the page opens quickly.
  const firstRenderDone = useFirstRenderDone()
  const window = useWindowDimensions()
  const [noticeHeight, setNoticeHeight] = useState(0)
  const sceneRef = useRef<SceneAccess>(null)
  const hasVideo = aspect !== null
  // Infinite until the notice has been laid out. `useCommentLayout` then assumes 16:9.
  const noticeAspect = window.width / noticeHeight
  // A video makes room when the viewer writes a comment, but a notice must not move. For a notice,
  // `useCommentLayout` therefore gets false, as if no comments were open.
  const { layoutStore, sheetHeight, videoWidth, videoHeight, writing } = useCommentLayout(
    hasVideo && conversationOpen,
    aspect ?? noticeAspect,
  )
  // 0 until the page has been laid out.
  const pageHeight = useCommentLayoutValue(layoutStore, state => state.page)
  const heightWithoutComments = useStageHeight(stageAspect ?? NOTICE_ASPECT, pageHeight || null)
  // In browsers, the mouse wheel also scrolls the list while it turns over the video or notice above. React
  // reports the wheel over the player's sheets, too, although they are outside this element. With the Ctrl key,
  // the wheel zooms the page.
  const wheelProps = {
    onWheel({ currentTarget, target, deltaY, ctrlKey }: WheelEvent) {
      const list: HTMLElement | undefined = listRef.current?.getScrollableNode()
      if (!list || conversationOpen || ctrlKey || !(target instanceof Node)) return
      if (currentTarget.contains(target) && !list.contains(target)) list.scrollBy(0, deltaY)
    },
  }
  return (
    <View
      {...wheelProps}
      style={styles.fill}
      onLayout={({ nativeEvent }) => layoutStore.measure('page', nativeEvent.layout.height)}
    >
      <WatchComments
        {...commentsProps}
        thanksEntry={hasVideo}
        onOpenChange={setConversationOpen}
        currentScene={hasVideo ? () => sceneRef.current?.currentScene() ?? null : undefined}
        onSeek={hasVideo ? seconds => sceneRef.current?.onSeek(seconds) : undefined}
        layoutStore={layoutStore}
        sheetHeight={sheetHeight}
      >
        {hasVideo ? (
          <StageLayoutContext
            value={{
              aspect,
              height: conversationOpen ? videoHeight : heightWithoutComments,
              videoWidth,
              videoHeight,
              writing,
              sceneRef,
            }}
          >
            {stage}
          </StageLayoutContext>
        ) : (
          <View onLayout={({ nativeEvent }) => setNoticeHeight(nativeEvent.layout.height)}>{stage}</View>
        )}
        {firstRenderDone && (
          <InertView covered={conversationOpen} style={styles.fill}>
            <WatchPinnedScroll testID="watch-stage-scroll">{children}</WatchPinnedScroll>
            <PageOverlay />
          </InertView>
        )}
        <ConversationBackButton layoutStore={layoutStore} />
      </WatchComments>
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
