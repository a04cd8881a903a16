import { createContext, use } from 'react'
import type { Toasts } from './createToasts'

export type { ToastRequest } from './createToasts'

/** Without a provider a toast is dropped. */
export const ToastContext = createContext<Toasts['show']>(() => {})

/** Gives the function that shows a short message near the top of the page. */
export const useToast = () => use(ToastContext)
