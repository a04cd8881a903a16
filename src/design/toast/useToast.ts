import { createContext, use } from 'react'
import { requestScope } from '@/client/api'
import { VordaContext } from '@/client/context/vordaContext'
import type { ToastRequest, Toasts } from './createToasts'

export type { ToastRequest } from './createToasts'

/** Without a provider a toast is dropped. */
export const ToastContext = createContext<Toasts['show']>(() => {})

/**
 * Gives the function that shows a short message near the top of the page. It speaks to whoever the component was drawn
 * for: what comes late, as the end of a call does, says nothing once they are signed out.
 */
export function useToast(): Toasts['show'] {
  const show = use(ToastContext)
  const viewerId = use(VordaContext)?.viewer?.id
  return request => {
    const asked: ToastRequest = typeof request === 'string' ? { message: request } : request
    const { undo, outlivesSession = false } = asked
    const isTheirs = () =>
      !requestScope.isOver(viewerId) || (outlivesSession && requestScope.current === null)
    /** Why an undo has failed may come late as well. */
    const fail = (failure: unknown) => {
      if (isTheirs()) throw failure
    }
    if (isTheirs()) show(undo ? { ...asked, undo: () => undo().catch(fail) } : request)
  }
}
