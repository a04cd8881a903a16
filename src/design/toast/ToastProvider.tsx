import { usePathname } from 'expo-router'
import { useEffect, useLayoutEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { AccessibilityInfo, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { screenReader } from '@/platform/screenReader'
import { TOAST_SETTLED_MS, TOAST_UNDO_OPEN_MS, toastOpenMs } from '@/rules/design/toastTiming'
import { pagePath } from '@/rules/shell/safeInternalPath'
import { theme } from '../theme'
import { createToasts, type Toast, type Toasts } from './createToasts'
import { ToastCard } from './ToastCard'
import { ToastContext } from './useToast'

/** Keeps clear of a page's header. */
const BELOW_HEADER = 72 + theme.space[8]

const newToasts = () => createToasts(text => AccessibilityInfo.announceForAccessibility(text))

/** Shows the toasts of every page below it. */
export function ToastProvider({ children }: { children?: ReactNode }) {
  const [toasts] = useState(newToasts)
  const pathname = usePathname()
  const path = pagePath(pathname) ?? pathname
  /** Before the effects of the page that arrives, which may show a toast of its own. */
  useLayoutEffect(() => toasts.arrive(path), [toasts, path])
  return (
    <ToastContext value={toasts.show}>
      {children}
      <ToastRegion toasts={toasts} path={path} />
    </ToastContext>
  )
}

/** How long a toast stays, or null while it waits for an undo or for somebody who has it read aloud. */
function openMs({ message, undo, action, stage, leaving }: Toast, readAloud: boolean): number | null {
  if (leaving || stage === 'undoing' || (readAloud && (undo || action))) return null
  if (undo) return TOAST_UNDO_OPEN_MS
  return stage === 'undone' ? TOAST_SETTLED_MS : toastOpenMs(message)
}

function ToastRegion({ toasts, path }: { toasts: Toasts; path: string }) {
  const toast = useSyncExternalStore(toasts.subscribe, toasts.get, toasts.get)
  const { top } = useSafeAreaInsets()
  const [readAloud, setReadAloud] = useState(false)
  useEffect(() => void screenReader.isOn().then(setReadAloud), [])

  useEffect(() => {
    const ms = toast && openMs(toast, readAloud)
    if (!toast || ms === null) return
    const timer = setTimeout(() => toasts.close(toast.id), ms)
    return () => clearTimeout(timer)
  }, [toasts, toast, readAloud])

  if (toast?.scope !== path) return null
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
