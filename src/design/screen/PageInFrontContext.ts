import { createContext, use } from 'react'

/** False while another page is on top of this one. Provided around each page. */
export const PageInFrontContext = createContext(true)

/** Returns whether the component's page is on top. Sheets use this to hide with their page. */
export const usePageInFront = () => use(PageInFrontContext)
