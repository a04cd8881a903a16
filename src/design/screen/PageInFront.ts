import { createContext, use } from 'react'

/** Set around each page by the navigation: false while another page lies over it. */
export const PageInFront = createContext(true)

/** Whether the page that a component belongs to is the one in front. What lies over a page hides with it. */
export const usePageInFront = () => use(PageInFront)
