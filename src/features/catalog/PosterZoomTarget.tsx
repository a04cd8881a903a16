import type { ReactNode } from 'react'
import { AndroidZoomTarget } from '@/frame/zoom/AndroidZoomTarget'

interface PosterZoomTargetProps {
  children?: ReactNode
  /**
   * True when a native zoom transition ends in a `CardBoxZoomTarget` instead. Has no effect on Android, which
   * lacks these transitions.
   */
  elsewhere?: boolean
}

/** Wraps a page's poster. The card that opened the page zooms onto it. */
export const PosterZoomTarget = ({ children }: PosterZoomTargetProps) => (
  <AndroidZoomTarget>{children}</AndroidZoomTarget>
)
