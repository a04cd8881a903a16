import { createContext, use } from 'react'
import { requestScope } from '@/client/api'
import { VordaContext } from '@/client/context/vordaContext'
import type { ToastRequest, Toasts } from './createToasts'

export type { ToastRequest } from './createToasts'

/** Without a provider, toasts are dropped. */
export const ToastContext = createContext<Toasts['show']>(() => {})

/**
 * Returns the function that shows a short message near the top of the page. A message that comes after the
 * component's viewer was signed out is dropped.
 */
export function useToast(): Toasts['show'] {
  const show = use(ToastContext)
  const viewerId = use(VordaContext)?.viewer?.id
  return request => {
    const asked: ToastRequest = typeof request === 'string' ? { message: request } : request
    const { undo, outlivesSession = false } = asked
    const isTheirs = () =>
      !requestScope.isOver(viewerId) || (outlivesSession && requestScope.current === null)
    /** An undo may fail after the viewer was signed out. Its failure is then not shown. */
    const fail = (failure: unknown) => {
      if (isTheirs()) throw failure
    }
    if (isTheirs()) show(undo ? { ...asked, undo: () => undo().catch(fail) } : request)
  }
}
