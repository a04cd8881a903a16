import { useRef, useState, type ReactNode } from 'react'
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
  const opened = useFirstRenderDone()
  if (useWatchScroll()) return <PinnedStage {...props} />
  return (
    <>
      {props.stage}
      {opened && props.children}
      <PageOverlay />
    </>
  )
}

/** Keeps the player at the top while the content below it scrolls. Viewers can open the comments here. */
function PinnedStage({ aspect, stageAspect = aspect, stage, children, ...talk }: StageInfoProps) {
  const { conversationOpen, setConversationOpen } = usePinnedScroll()
  const opened = useFirstRenderDone()
  const window = useWindowDimensions()
  const [noticeHeight, setNoticeHeight] = useState(0)
  const scene = useRef<SceneAccess>(null)
  const plays = aspect !== null
  /**
   * A video makes room when the viewer writes a comment, but a notice must not move. For a notice,
   * `useCommentLayout` therefore gets false, as if no comments were open.
   */
  const { layoutStore, sheetHeight, videoWidth, videoHeight, writing } = useCommentLayout(
    plays && conversationOpen,
    aspect ?? window.width / noticeHeight,
  )
  const alone = useStageHeight(
    stageAspect ?? NOTICE_ASPECT,
    useCommentLayoutValue(layoutStore, now => now.page) || null,
  )
  return (
    <View
      style={styles.fill}
      onLayout={({ nativeEvent }) => layoutStore.measure('page', nativeEvent.layout.height)}
    >
      <WatchComments
        {...talk}
        thanksEntry={plays}
        onOpenChange={setConversationOpen}
        currentScene={plays ? () => scene.current?.currentScene() ?? null : undefined}
        onSeek={plays ? seconds => scene.current?.onSeek(seconds) : undefined}
        layoutStore={layoutStore}
        sheetHeight={sheetHeight}
      >
        {plays ? (
          <StageLayoutContext
            value={{
              aspect,
              height: conversationOpen ? videoHeight : alone,
              videoWidth,
              videoHeight,
              writing,
              raised: conversationOpen && !writing,
              scene,
            }}
          >
            {stage}
          </StageLayoutContext>
        ) : (
          <View onLayout={({ nativeEvent }) => setNoticeHeight(nativeEvent.layout.height)}>{stage}</View>
        )}
        {opened && (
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
