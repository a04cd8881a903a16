import type { ReactNode } from 'react'

interface PosterZoomSourceProps {
  id: string
  children?: ReactNode
}

/**
 * Marks a card's picture as the start of a native zoom transition. Renders only its children on Android,
 * where the app animates the zoom itself.
 */
export const PosterZoomSource = ({ children }: PosterZoomSourceProps) => children
