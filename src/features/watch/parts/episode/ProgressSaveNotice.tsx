import { StyleSheet, View } from 'react-native'
import type { SaveState } from '@/client/progress/progressSession'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { theme, web } from '@/design/theme'

interface ProgressSaveNoticeProps {
  /** True when the notice is shown over the video instead of below it. */
  isOverVideo: boolean
  state: SaveState
  canRetry: boolean
  onRetry: () => void
}

/** Warns that the service has not saved how far the viewer has watched. */
export function ProgressSaveNotice({ isOverVideo, state, canRetry, onRetry }: ProgressSaveNoticeProps) {
  const { locale } = useVorda()
  if (state !== 'pending' && state !== 'failed') return null
  const hasFailed = state === 'failed'
  return (
    <View style={[styles.notice, isOverVideo ? styles.over : styles.below]}>
      <Copy spoken>
        {message(locale, hasFailed ? 'player.progress.saveFailed' : 'player.progress.syncPending')}
      </Copy>
      {hasFailed && canRetry && (
        <Button variant="secondary" onPress={onRetry}>
          {message(locale, 'player.progress.retry')}
        </Button>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  over: { position: 'absolute', top: theme.space[48], left: theme.space[12], right: theme.space[12] },
  below: { marginTop: theme.space[12], marginHorizontal: theme.space[12] },
  notice: {
    gap: theme.space[8],
    padding: theme.space[8],
    borderRadius: appRadius.media,
    backgroundColor: web.surface1,
  },
})
