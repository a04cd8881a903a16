import { createContext, use } from 'react'
import { requestScope } from '@/client/api'
import { VordaContext } from '@/client/context/vordaContext'
import type { ToastRequest, Toasts } from './createToasts'

export type { ToastRequest } from './createToasts'

/** Without a provider a toast is dropped. */
export const ToastContext = createContext<Toasts['show']>(() => {})

/** An undo whose failure is told only while it `concerns` whoever is there. */
const undoOf = (undo: ToastRequest['undo'], concerns: () => boolean): ToastRequest['undo'] =>
  undo &&
  (() =>
    undo().catch((failure: unknown) => {
      if (concerns()) throw failure
    }))

function useToastFor(concerns: (viewerId: string | undefined) => boolean): Toasts['show'] {
  const show = use(ToastContext)
  const viewerId = use(VordaContext)?.viewer?.id
  const isStillTheirs = () => concerns(viewerId)
  return request => {
    if (!isStillTheirs()) return
    show(typeof request === 'string' ? request : { ...request, undo: undoOf(request.undo, isStillTheirs) })
  }
}

const isSame = (viewerId: string | undefined) => !requestScope.isOver(viewerId)
const isNobodyElse = (viewerId: string | undefined) => !requestScope.isAnothers(viewerId)

/**
 * Gives the function that shows a short message near the top of the page. It speaks to whoever the component was drawn
 * for: what comes late, as the end of a call does, says nothing once they are signed out.
 */
export const useToast = () => useToastFor(isSame)

/** The same for news of the end of a session, which its viewer hears as a guest. */
export const useLastToast = () => useToastFor(isNobodyElse)
