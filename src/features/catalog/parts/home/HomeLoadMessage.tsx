import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { LoadState } from '@/design/pieces/LoadState'
import { HomeSkeleton } from '@/design/skeleton/HomeSkeleton'
import { theme, web } from '@/design/theme'
import type { HomeCatalog } from '../../useHomeCatalog'

interface HomeLoadMessageProps {
  catalog: HomeCatalog
  /** Reloads the catalog and all other sections of the page. Those may have failed too, but show no error. */
  onRetry: () => Promise<void>
}

/**
 * Loading and error state of the home catalog. No spinner shows while the page shows the content of the last
 * visit.
 */
export function HomeLoadMessage({ catalog, onRetry }: HomeLoadMessageProps) {
  const { locale } = useVorda()
  const { data, stale, error, status } = catalog
  // `LoadState` shows nothing for null, and a spinner for undefined.
  const reloadSkeleton = stale ? null : undefined
  return (
    <View style={error ? styles.notice : data && styles.above}>
      <LoadState
        state={{ ...catalog, reload: onRetry }}
        skeleton={data ? reloadSkeleton : <HomeSkeleton />}
        last
      />
      {status === 403 && <KLinkButton href="/access">{message(locale, 'home.enterAccessCode')}</KLinkButton>}
    </View>
  )
}

const styles = StyleSheet.create({
  notice: { padding: web.gutter, gap: theme.space[12] },
  /** Lays the spinner over the hero, so that the hero doesn't move when the spinner appears or disappears. */
  above: { height: 0, top: theme.space[12], zIndex: 1, pointerEvents: 'none' },
})
