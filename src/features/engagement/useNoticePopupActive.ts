import { createContext, use } from 'react'

export const NoticePopupActiveContext = createContext(false)

/** True while the app checks for a notice, and while a notice is open or waits to open. */
export const useNoticePopupActive = () => use(NoticePopupActiveContext)
