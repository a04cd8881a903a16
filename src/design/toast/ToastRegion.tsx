import { createContext, use, useEffect, useId, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { theme } from '../theme'
import type { ToastStore } from './createToastStore'
import { ToastCard } from './ToastCard'
import { toastWindows } from './toastWindows'

export const ToastStoreContext = createContext<ToastStore | null>(null)

/** Distance below the status bar, to keep clear of a page's header. */
const BELOW_HEADER = 72 + theme.space[8]

const useNewestWindow = () =>
  useSyncExternalStore(toastWindows.subscribe, toastWindows.newest, toastWindows.newest)

/** Shows toasts over the pages. While a sheet or dialog is open, `ModalToasts` shows them there instead. */
export function PageToasts() {
  const toasts = use(ToastStoreContext)
  return useNewestWindow() === null && toasts && <ToastRegion toasts={toasts} />
}

/**
 * Shows toasts inside an open sheet or dialog, which would otherwise cover them. Has to be the last child of
 * that sheet or dialog.
 */
export function ModalToasts({ shown }: { shown: boolean }) {
  const toasts = use(ToastStoreContext)
  const id = useId()
  useEffect(() => toastWindows.put(id, shown), [id, shown])
  useEffect(() => () => toastWindows.drop(id), [id])
  return useNewestWindow() === id && toasts && <ToastRegion toasts={toasts} />
}

/** Shows the toast of the current page. */
function ToastRegion({ toasts }: { toasts: ToastStore }) {
  const toast = useSyncExternalStore(toasts.subscribe, toasts.getForPage, toasts.getForPage)
  const { top } = useSafeAreaInsets()
  if (!toast) return null
  return (
    <View style={[styles.region, { top: top + BELOW_HEADER }]}>
      <ToastCard key={toast.id} toast={toast} toasts={toasts} />
    </View>
  )
}

const styles = StyleSheet.create({
  region: {
    position: 'absolute',
    left: theme.space[16],
    right: theme.space[16],
    zIndex: 100,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
})
