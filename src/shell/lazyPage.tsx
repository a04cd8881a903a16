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
import { authErrorMessage } from '@/copy/authError'
import { createStore } from '@/rules/createStore'
import { StackHeader } from '@/frame/StackHeader'

type Pages = typeof import('./lazyPages')

const state = createStore<{ pages?: Pages; loading?: boolean; lost?: boolean }>({})

/** Brings the later pages; a failed attempt can be repeated. */
export async function loadLazyPages() {
  const { pages, loading } = state.get()
  if (pages || loading) return
  state.set({ loading: true })
  try {
    state.set({ pages: await import('./lazyPages') })
  } catch {
    /** Only a connection can be missing; the page offers another attempt. */
    state.set({ lost: true })
  }
}

/**
 * A page of those that come later: drawn at once when they are here, as they mostly are. A page of videos waits in the
 * middle of the whole screen.
 */
export function lazyPage<Props extends object>(
  pick: (pages: Pages) => ComponentType<Props>,
  { video = false } = {},
) {
  return function LazyPage(props: Props) {
    const { pages } = useSyncExternalStore(state.subscribe, state.get, state.get)
    useRefreshMarkedOnFocus()
    return pages ? createElement(pick(pages), props) : <Coming video={video} />
  }
}

/** Most pages bring a header of their own; until then there must be a way back all the same. */
function Coming({ video }: { video: boolean }) {
  const { t } = useVorda()
  const hasHeader = useContext(HeaderShownContext)
  const { lost } = useSyncExternalStore(state.subscribe, state.get, state.get)
  /** Before anything is painted, or the failure of an earlier attempt would flash up. */
  useLayoutEffect(() => void loadLazyPages(), [])
  useEffect(() => {
    if (!lost) return
    return network.onReconnect(() => void loadLazyPages())
  }, [lost])
  const error = lost ? authErrorMessage({ message: 'offline' }, t) : ''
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
