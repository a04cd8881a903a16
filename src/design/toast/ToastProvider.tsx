import { usePathname } from 'expo-router'
import { useEffect, useLayoutEffect, useState, useSyncExternalStore, type ReactNode } from 'react'
import { screenReader, useScreenReader } from '@/platform/screenReader'
import { TOAST_SETTLED_MS, TOAST_UNDO_OPEN_MS, toastOpenMs } from '@/rules/design/toastTiming'
import { pagePath } from '@/rules/shell/safeInternalPath'
import { createToasts, type Toast, type Toasts } from './createToasts'
import { PageToasts, ShownToasts } from './ToastRegion'
import { ToastContext } from './useToast'

const newToasts = () => createToasts(text => screenReader.announce(text))

/** Shows the toasts of every page below it. */
export function ToastProvider({ children }: { children?: ReactNode }) {
  const [toasts] = useState(newToasts)
  return (
    <ToastContext value={toasts.show}>
      <ShownToasts value={toasts}>
        {children}
        <PageToasts />
        <ToastClock toasts={toasts} />
        <ToastPage toasts={toasts} />
      </ShownToasts>
    </ToastContext>
  )
}

/** Tells the toasts which page is there. */
function ToastPage({ toasts }: { toasts: Toasts }) {
  const pathname = usePathname()
  const path = pagePath(pathname) ?? pathname
  /** Before the effects of the page that arrives, which may show a toast of its own. */
  useLayoutEffect(() => toasts.arrive(path), [toasts, path])
  return null
}

/** How long a toast stays, or null while it waits for an undo or for somebody who has it read aloud. */
function openMs({ message, undo, action, stage, leaving }: Toast, readAloud: boolean): number | null {
  if (leaving || stage === 'undoing' || (readAloud && (undo || action))) return null
  if (undo) return TOAST_UNDO_OPEN_MS
  return stage === 'undone' ? TOAST_SETTLED_MS : toastOpenMs(message)
}

/** Counts the time of every toast, also of one that waits for its page. */
function ToastClock({ toasts }: { toasts: Toasts }) {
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
