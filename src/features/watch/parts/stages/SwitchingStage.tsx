import { StyleSheet, View } from 'react-native'
import type { WorkDetail } from '@/contract/works'
import { theme } from '@/design/theme'
import { WatchInfo } from '@/features/playback/WatchInfo'
import { itemsOf } from '@/rules/watch/stageEpisode'

interface SwitchingStageProps {
  /** The episode that is on its way. */
  id: string
  workSlug: string
  work: WorkDetail
}

/** Bridges the time to the next episode of a work that is already known. */
export const SwitchingStage = ({ id, workSlug, work }: SwitchingStageProps) => (
  <>
    <View testID="watch-switching" style={styles.box} />
    <WatchInfo
      playback={{ workSlug, title: itemsOf(work).find(item => item.id === id)?.title ?? '' }}
      detail={work}
    />
  </>
)

const styles = StyleSheet.create({
  box: { width: '100%', aspectRatio: 16 / 9, backgroundColor: theme.background },
})
