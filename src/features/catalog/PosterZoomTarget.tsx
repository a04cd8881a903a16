import type { ReactNode } from 'react'
import { AndroidZoomTarget } from '@/frame/zoom/AndroidZoomTarget'

interface PosterZoomTargetProps {
  children?: ReactNode
  /** The card lands in a `CardBoxZoomTarget`, where the system draws its way. */
  elsewhere?: boolean
}

/** The place of a page's poster, on which the card lands that opened it. */
export const PosterZoomTarget = ({ children }: PosterZoomTargetProps) => (
  <AndroidZoomTarget>{children}</AndroidZoomTarget>
)
