import { createContext } from 'react'

/** False inside a sheet that is sliding out. */
export const SheetOpenContext = createContext(true)
