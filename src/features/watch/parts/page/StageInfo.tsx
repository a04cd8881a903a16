import { useRef, useState, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useCommentLayout } from '@/features/comments/useCommentLayout'
import { useCommentLayoutValue } from '@/features/comments/useCommentLayoutValue'
import { WatchComments, type WatchCommentsProps } from '@/features/playback/WatchComments'
import { useOpened } from '@/features/playback/WatchReads'
import { InertView } from '@/platform/inertPage'
import { usePinnedScroll, useWatchScroll } from '../../useWatchScroll'
import { WatchPinnedScroll } from '../../WatchPinnedScroll'
import { ConversationBack } from '../ConversationBack'
import { NOTICE_ASPECT, useStageHeight } from '../useStageHeight'
import { PageOverlay } from './FullscreenHost'
import { StagePlaceContext, type ShownScene } from './StagePlace'

interface StageInfoProps extends Pick<
  WatchCommentsProps,
  'episodeId' | 'thread' | 'workSlug' | 'episodeTitle' | 'channel'
> {
  /** Width over height of the video at the top, or of the one on its way there; null where a notice stands. */
  aspect: number | null
  /** That of its place while nothing lies over the page, if it is another. */
  shape?: number | null
  stage: ReactNode
  children: ReactNode
}

/**
 * A stage with what belongs under it, which stays while one stage gives way to another. In a pinned page the stage stays
 * in sight, and people may talk about it.
 */
export function StageInfo(props: StageInfoProps) {
  const opened = useOpened()
  if (useWatchScroll()) return <PinnedStage {...props} />
  return (
    <>
      {props.stage}
      {opened && props.children}
      <PageOverlay />
    </>
  )
}

function PinnedStage({ aspect, shape = aspect, stage, children, ...talk }: StageInfoProps) {
  const { conversationOpen, setConversationOpen } = usePinnedScroll()
  const opened = useOpened()
  const window = useWindowDimensions()
  const [noticeHeight, setNoticeHeight] = useState(0)
  const scene = useRef<ShownScene>(null)
  const plays = aspect !== null
  /** Comments begin where a notice ends, or higher where that leaves too little. It stands still while one is written. */
  const { layoutStore, sheetHeight, videoWidth, videoHeight, writing } = useCommentLayout(
    plays && conversationOpen,
    aspect ?? window.width / noticeHeight,
  )
  const alone = useStageHeight(
    shape ?? NOTICE_ASPECT,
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
          <StagePlaceContext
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
          </StagePlaceContext>
        ) : (
          <View onLayout={({ nativeEvent }) => setNoticeHeight(nativeEvent.layout.height)}>{stage}</View>
        )}
        {opened && (
          <InertView covered={conversationOpen} style={styles.fill}>
            <WatchPinnedScroll testID="watch-stage-scroll">{children}</WatchPinnedScroll>
            <PageOverlay />
          </InertView>
        )}
        <ConversationBack layoutStore={layoutStore} />
      </WatchComments>
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
