import { createContext } from 'react'

/** False for what a sheet still shows while it slides out. */
export const SheetOpen = createContext(true)
