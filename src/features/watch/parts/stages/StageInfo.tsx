import { useState, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import type { Playback, WorkDetail } from '@/contract/works'
import { useCommentLayout } from '@/features/comments/useCommentLayout'
import { WatchComments } from '@/features/playback/WatchComments'
import { WatchInfo } from '@/features/playback/WatchInfo'
import { CoverablePart } from '@/platform/covered'
import { stageDiscussion } from '@/rules/watch/stageEpisode'
import { useWatchScroll } from '../../useWatchScroll'
import { WatchPinnedScroll } from '../../WatchPinnedScroll'
import { ConversationBack } from '../ConversationBack'

interface StageInfoProps {
  playback: Playback
  work: WorkDetail | null
  stage: ReactNode
  footer: ReactNode
  /** Stands between the stage and the rest. */
  children?: ReactNode
}

/** A stage with what belongs under it. Where people may talk about the episode, the stage stays in sight. */
export function StageInfo({ playback, work, stage, footer, children }: StageInfoProps) {
  const page = useWatchScroll()
  const window = useWindowDimensions()
  const [stageHeight, setStageHeight] = useState(0)
  /** Comments begin where the stage ends, or higher where that leaves too little. It stands still while one is written. */
  const { room, sheetHeight } = useCommentLayout(false, window.width / stageHeight)
  const pinned = page !== null && stageDiscussion(playback, work)
  const below = (
    <>
      {children}
      <WatchInfo playback={playback} detail={work} />
      {footer}
    </>
  )
  if (!pinned) {
    return (
      <>
        {stage}
        {below}
      </>
    )
  }
  return (
    <View
      style={styles.column}
      onLayout={({ nativeEvent }) => room.measure('page', nativeEvent.layout.height)}
    >
      <WatchComments
        key={playback.episodeId}
        episodeId={playback.episodeId}
        workSlug={playback.workSlug}
        episodeTitle={playback.title}
        channel={work?.creator ?? null}
        thanksEntry={false}
        room={room}
        sheetHeight={sheetHeight}
        onOpenChange={page.setConversationOpen}
      >
        <View onLayout={({ nativeEvent }) => setStageHeight(nativeEvent.layout.height)}>{stage}</View>
        <CoverablePart covered={page.conversationOpen} style={styles.column}>
          <WatchPinnedScroll testID="watch-stage-scroll">{below}</WatchPinnedScroll>
        </CoverablePart>
        <ConversationBack room={room} />
      </WatchComments>
    </View>
  )
}

const styles = StyleSheet.create({ column: { flex: 1 } })
