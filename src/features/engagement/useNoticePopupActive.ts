import { createContext, use } from 'react'

export const NoticePopupActive = createContext(false)

/** Whether a notice is being looked for, or shows or waits to be shown. */
export const useNoticePopupActive = () => use(NoticePopupActive)
