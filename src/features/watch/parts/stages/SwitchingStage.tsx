import { StyleSheet, View } from 'react-native'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { theme } from '@/design/theme'
import { PlayerLoading } from '../../transport/PlayerLoading'
import { StageBox } from '../page/StageLayout'
import { NOTICE_ASPECT, useStageHeight } from '../useStageHeight'

/**
 * A placeholder while another episode of the same work loads. It is as high as the player or notice that will
 * replace it.
 */
export function SwitchingStage({ playerFollows }: { playerFollows: boolean }) {
  const height = useStageHeight(NOTICE_ASPECT)
  // If the episode loads quickly, no spinner appears.
  const showsSpinner = useAfterDelay(true)
  const placeholder = (
    <View testID="watch-switching" style={[styles.box, playerFollows ? styles.filling : { height }]}>
      {showsSpinner && <PlayerLoading />}
    </View>
  )
  return playerFollows ? <StageBox>{placeholder}</StageBox> : placeholder
}

const styles = StyleSheet.create({
  box: { width: '100%', backgroundColor: theme.background },
  filling: { flex: 1 },
})
