import type { ReactNode } from 'react'

interface PosterZoomSourceProps {
  id: string
  children?: ReactNode
}

/** Marks the picture of a card for systems that draw the way to its page themselves. Android measures it instead. */
export const PosterZoomSource = ({ children }: PosterZoomSourceProps) => children
