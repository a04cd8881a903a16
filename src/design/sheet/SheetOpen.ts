import { createContext } from 'react'

/** False inside a sheet that is sliding out. */
export const SheetOpen = createContext(true)
