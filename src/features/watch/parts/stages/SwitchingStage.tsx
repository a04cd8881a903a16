import { StyleSheet, View } from 'react-native'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { theme } from '@/design/theme'
import { PlayerLoading } from '../../transport/PlayerLoading'
import { StageBox } from '../page/StagePlace'
import { NOTICE_ASPECT, useStageHeight } from '../useStageHeight'

/** Bridges the time to an episode of a work that is already known, as high as what will stand in its place. */
export function SwitchingStage({ plays }: { plays: boolean }) {
  const height = useStageHeight(NOTICE_ASPECT)
  const lasting = useAfterDelay(true)
  const box = (
    <View testID="watch-switching" style={[styles.box, plays ? styles.filling : { height }]}>
      {lasting && <PlayerLoading />}
    </View>
  )
  return plays ? <StageBox>{box}</StageBox> : box
}

const styles = StyleSheet.create({
  box: { width: '100%', backgroundColor: theme.background },
  filling: { flex: 1 },
})
