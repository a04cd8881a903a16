import { createContext } from 'react'

/** While true, `Artwork` components below it do not load their pictures. */
export const ArtworkHold = createContext(false)
