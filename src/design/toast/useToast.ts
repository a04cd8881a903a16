import { createContext, use } from 'react'
import { sessionRequestScope } from '@/client/api'
import { VordaContext } from '@/client/context/vordaContext'
import type { ToastRequest, ToastStore } from './createToastStore'

export type { ToastRequest } from './createToastStore'

/** Without a provider, toasts are dropped. */
export const ToastContext = createContext<ToastStore['show']>(() => {})

/**
 * Returns the function that shows a short message near the top of the page. After the viewer was signed out,
 * the function ignores messages, except those with `outlivesSession`.
 */
export function useToast(): ToastStore['show'] {
  const show = use(ToastContext)
  const viewerId = use(VordaContext)?.viewer?.id
  return request => {
    const options: ToastRequest = typeof request === 'string' ? { message: request } : request
    const { undo, outlivesSession = false } = options
    /** Once another viewer has signed in, messages with `outlivesSession` are no longer shown either. */
    const mayShow = () =>
      !sessionRequestScope.isOver(viewerId) || (outlivesSession && sessionRequestScope.current === null)
    /** An undo may fail after the viewer was signed out. Its failure is then not shown. */
    const reportFailure = (failure: unknown) => {
      if (mayShow()) throw failure
    }
    if (mayShow()) show(undo ? { ...options, undo: () => undo().catch(reportFailure) } : request)
  }
}
