import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { PlayerSkeleton } from '@/design/skeleton/PlayerSkeleton'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { leavePage } from './useFold'

interface WatchNoticesProps {
  saveWarning: string | null
  error: string | null
  loading: boolean
  onRetry: () => void
}

export function WatchNotices({ saveWarning, error, loading, onRetry }: WatchNoticesProps) {
  const { locale } = useVorda()
  return (
    <>
      {(saveWarning || error) && (
        <View style={styles.notice}>
          {saveWarning && <Copy accessibilityLiveRegion="polite">{saveWarning}</Copy>}
          {error && (
            <>
              <Copy accessibilityLiveRegion="polite">{error}</Copy>
              <Button onPress={onRetry}>{message(locale, 'watch.retryPlayback')}</Button>
              {/* Opened by a dead link. A browser scrolls where a phone would fold the page away. */}
              {!router.canGoBack() && (
                <Button variant="secondary" onPress={leavePage}>
                  {message(locale, 'common.home')}
                </Button>
              )}
            </>
          )}
        </View>
      )}
      <SkeletonWhen when={loading}>
        <View style={styles.skeleton}>
          <PlayerSkeleton inset={web.gutter} />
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
  skeleton: { paddingHorizontal: web.gutter },
})
