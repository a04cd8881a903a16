import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSize } from '@/design/appStyles'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { PlayerSkeleton } from '@/design/skeleton/PlayerSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { PORTRAIT_ASPECT } from './page/videoAspects'
import { useStageHeight } from './useStageHeight'

interface WatchNoticesProps {
  saveWarning: string | null
  error: string | null
  loading: boolean
  /** True when the page has a back button in its upper corner. The notices then start below it. */
  belowBackButton: boolean
  /** True when the page shows nothing else, for example after a link to a deleted episode. */
  isOnlyContent: boolean
  /** Null when a retry cannot help. */
  onRetry: (() => void) | null
}

export function WatchNotices({
  saveWarning,
  error,
  loading,
  belowBackButton,
  isOnlyContent,
  onRetry,
}: WatchNoticesProps) {
  const { locale } = useVorda()
  const skeletonHeight = useStageHeight(PORTRAIT_ASPECT)
  return (
    <>
      {(saveWarning || error) && (
        <View style={[styles.notice, belowBackButton && styles.below, isOnlyContent && styles.alone]}>
          {saveWarning && <Copy spoken>{saveWarning}</Copy>}
          {error && (
            <>
              <Copy spoken centered={isOnlyContent}>
                {error}
              </Copy>
              {onRetry && <Button onPress={onRetry}>{message(locale, 'watch.retryPlayback')}</Button>}
            </>
          )}
        </View>
      )}
      <SkeletonWhen when={loading}>
        <View style={styles.skeleton}>
          <PlayerSkeleton inset={web.gutter} height={skeletonHeight} />
        </View>
      </SkeletonWhen>
    </>
  )
}

const styles = StyleSheet.create({
  notice: {
    alignItems: 'flex-start',
    gap: theme.space[12],
    paddingHorizontal: web.gutter,
    paddingVertical: theme.space[16],
  },
  alone: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  below: { paddingTop: appSize.target },
  skeleton: { paddingHorizontal: web.gutter },
})
