import { HeaderShownContext } from 'expo-router/react-navigation'
import {
  createElement,
  useContext,
  useEffect,
  useLayoutEffect,
  useSyncExternalStore,
  type ComponentType,
} from 'react'
import { StyleSheet, View } from 'react-native'
import { useRefreshMarkedOnFocus } from '@/client/load/useRefreshMarkedOnFocus'
import { useVorda } from '@/client/useVorda'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { LoadState } from '@/design/pieces/LoadState'
import { web } from '@/design/theme'
import { network } from '@/platform/network'
import { authErrorTextByKey } from '@/copy/authError'
import { createStore } from '@/rules/createStore'
import { StackHeader } from '@/frame/StackHeader'

type Pages = typeof import('./lazyPages')

const pagesStore = createStore<{ pages?: Pages; loading?: boolean; hasFailed?: boolean }>({})

/** Loads the code of all pages but the home page. Can be called again after a failure. */
export async function loadLazyPages() {
  const { pages, loading } = pagesStore.get()
  if (pages || loading) return
  pagesStore.set({ loading: true })
  try {
    pagesStore.set({ pages: await import('./lazyPages') })
  } catch {
    // In browsers, the import fails without a connection. The page then offers a retry.
    pagesStore.set({ hasFailed: true })
  }
}

/**
 * Returns a page from `lazyPages`. The page shows a loading state until its code is loaded. `video` centres
 * the spinner on the whole screen.
 */
export function lazyPage<Props extends object>(
  pick: (pages: Pages) => ComponentType<Props>,
  { video = false } = {},
) {
  return function LazyPage(props: Props) {
    const { pages } = useSyncExternalStore(pagesStore.subscribe, pagesStore.get, pagesStore.get)
    // Called here for all pages but the home page, which calls it itself.
    useRefreshMarkedOnFocus()
    return pages ? createElement(pick(pages), props) : <LoadingPage video={video} />
  }
}

/**
 * Shown while a page's code loads. Has a header with a back button, because most pages add their own header
 * only once they are loaded.
 */
function LoadingPage({ video }: { video: boolean }) {
  const { t } = useVorda()
  const hasHeader = useContext(HeaderShownContext)
  const { hasFailed } = useSyncExternalStore(pagesStore.subscribe, pagesStore.get, pagesStore.get)
  // Starts loading before the first paint. Otherwise the error of an earlier attempt would be visible for a
  // moment.
  useLayoutEffect(() => void loadLazyPages(), [])
  useEffect(() => {
    if (!hasFailed) return
    return network.onReconnect(() => void loadLazyPages())
  }, [hasFailed])
  const error = hasFailed ? authErrorTextByKey('unreachable', t) : ''
  return (
    <View style={styles.page}>
      {!hasHeader && (
        <View style={video && styles.over}>
          <StackHeader />
        </View>
      )}
      <View style={styles.middle}>
        {video && !error ? (
          <LoadingSpinner video />
        ) : (
          <LoadState state={{ loading: !error, error, reload: loadLazyPages }} />
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: web.canvas },
  over: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  middle: { flex: 1, justifyContent: 'center', padding: web.gutter },
})
