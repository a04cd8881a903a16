import { useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Playback, WorkDetail } from '@/contract/works'
import { WatchComments } from '@/features/playback/WatchComments'
import { WatchInfo } from '@/features/playback/WatchInfo'
import { CoverablePart } from '@/platform/covered'
import { createCommentRoom } from '@/rules/comments/createCommentRoom'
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
  const [room] = useState(createCommentRoom)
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
    <View style={styles.column}>
      <WatchComments
        key={playback.episodeId}
        episodeId={playback.episodeId}
        workSlug={playback.workSlug}
        episodeTitle={playback.title}
        channel={work?.creator ?? null}
        thanksEntry={false}
        room={room}
        onOpenChange={page.setConversationOpen}
      >
        {stage}
        <CoverablePart covered={page.conversationOpen} style={styles.column}>
          <WatchPinnedScroll testID="watch-stage-scroll">{below}</WatchPinnedScroll>
        </CoverablePart>
        <ConversationBack room={room} />
      </WatchComments>
    </View>
  )
}

const styles = StyleSheet.create({ column: { flex: 1 } })
