import { createContext } from 'react'

/** While the value is true, `Artwork` components inside this provider don't load their pictures. */
export const ArtworkHold = createContext(false)
