import { usePathname } from 'expo-router'
import { useEffect, useLayoutEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { screenReader, useScreenReader } from '@/platform/screenReader'
import { TOAST_SETTLED_MS, TOAST_UNDO_OPEN_MS, toastOpenMs } from '@/rules/design/toastTiming'
import { normalizedPathname } from '@/rules/shell/safeInternalPath'
import { createToastStore, type Toast, type ToastStore } from './createToastStore'
import { PageToasts, ToastStoreContext } from './ToastRegion'
import { ToastContext } from './useToast'

const newToasts = () => createToastStore(text => screenReader.announce(text))

/** Lets all components inside show toasts with `useToast`. */
export function ToastProvider({ children }: { children?: ReactNode }) {
  const [toasts] = useState(newToasts)
  return (
    <ToastContext value={toasts.show}>
      <ToastStoreContext value={toasts}>
        {children}
        <PageToasts />
        <ToastClock toasts={toasts} />
        <ToastPage toasts={toasts} />
      </ToastStoreContext>
    </ToastContext>
  )
}

/** Reports the current page to `toasts`. */
function ToastPage({ toasts }: { toasts: ToastStore }) {
  const pathname = usePathname()
  const path = normalizedPathname(pathname) ?? pathname
  // A layout effect, so that it runs before the new page's effects, which may show a toast.
  useLayoutEffect(() => toasts.setPath(path), [toasts, path])
  return null
}

/**
 * Returns after how many milliseconds a toast closes. Null leaves it open: during an undo, or when a screen
 * reader user may need its button.
 */
function openMs({ message, undo, action, stage, leaving }: Toast, readAloud: boolean): number | null {
  if (leaving || stage === 'undoing' || (readAloud && (undo || action))) return null
  if (undo) return TOAST_UNDO_OPEN_MS
  return stage === 'undone' ? TOAST_SETTLED_MS : toastOpenMs(message)
}

/** Closes each toast when its time is over, even if the page that should show it has not opened yet. */
function ToastClock({ toasts }: { toasts: ToastStore }) {
  const toast = useSyncExternalStore(toasts.subscribe, toasts.get, toasts.get)
  const readAloud = useScreenReader()

  useEffect(() => {
    const ms = toast && openMs(toast, readAloud)
    if (!toast || ms === null) return
    const timer = setTimeout(() => toasts.close(toast.id), ms)
    return () => clearTimeout(timer)
  }, [toasts, toast, readAloud])
  return null
}
