import { createContext } from 'react'

/** Keeps the artwork below it from loading for as long as it is true. */
export const ArtworkHold = createContext(false)
