import { useDeferredValue } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WorkDetail } from '@/contract/works'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { theme } from '@/design/theme'
import { WatchInfo } from '@/features/playback/WatchInfo'
import { stageDiscussion, stageEpisode } from '@/rules/watch/stageEpisode'
import { PlayerLoading } from '../../transport/PlayerLoading'
import { likelyAspect } from '../page/useVideoAspect'
import { NOTICE, useStageHeight } from '../useStageHeight'

interface SwitchingStageProps {
  /** The episode that is on its way. */
  id: string
  workSlug: string
  work: WorkDetail
}

/** Bridges the time to an episode of a work that is already known, as high as what will stand in its place. */
export function SwitchingStage({ id, workSlug, work }: SwitchingStageProps) {
  const item = stageEpisode({ episodeId: id }, work)
  const plays = item?.access.state === 'FREE' || item?.access.state === 'ENTITLED'
  const height = useStageHeight(plays ? likelyAspect(workSlug) : NOTICE)
  const lasting = useAfterDelay(true)
  /** The tap is answered with the video's place; what belongs under it is drawn right after. */
  const opened = useDeferredValue(true, false)
  return (
    <>
      <View testID="watch-switching" style={[styles.box, { height }]}>
        {lasting && <PlayerLoading />}
      </View>
      {opened && (
        <WatchInfo
          playback={{ episodeId: id, workSlug, title: item?.title ?? '' }}
          detail={work}
          awaitsComments={plays || (item !== null && stageDiscussion(item, work))}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({ box: { width: '100%', backgroundColor: theme.background } })
