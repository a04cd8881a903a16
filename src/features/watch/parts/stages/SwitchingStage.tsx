import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WorkDetail } from '@/contract/works'
import { theme } from '@/design/theme'
import { WatchInfo } from '@/features/playback/WatchInfo'
import { itemsOf } from '@/rules/watch/stageEpisode'
import { lastStageHeight } from '../stageHeight'

interface SwitchingStageProps {
  /** The episode that is on its way. */
  id: string
  workSlug: string
  work: WorkDetail
}

/** Bridges the time to the next episode of a work that is already known. */
export function SwitchingStage({ id, workSlug, work }: SwitchingStageProps) {
  const [height] = useState(() => lastStageHeight(workSlug))
  return (
    <>
      <View testID="watch-switching" style={[styles.box, height === null ? styles.wide : { height }]} />
      <WatchInfo
        playback={{ episodeId: id, workSlug, title: itemsOf(work).find(item => item.id === id)?.title ?? '' }}
        detail={work}
      />
    </>
  )
}

const styles = StyleSheet.create({
  box: { width: '100%', backgroundColor: theme.background },
  wide: { aspectRatio: 16 / 9 },
})
