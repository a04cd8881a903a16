import { useEffect, useState, type ReactNode } from 'react'
import { pendingOrigin } from './pendingOrigin'
import { ZoomingStage } from './ZoomingStage'
import { ZOOM_VALUE } from './zoomParam'

interface CardZoomStageProps {
  /** What the page shows: a work's slug or a clip's id. */
  zoomKey: string
  /** The route's `zoom` parameter. */
  zoom?: string | string[]
  /** The card grows to the whole page and not to a poster on it. */
  fill?: boolean
  /** How long the card's picture stays over the poster after landing, in milliseconds. */
  hold?: number
  children: ReactNode
}

/** Lets a page grow out of the card that opened it. */
export function CardZoomStage({ zoomKey, zoom, fill = false, hold = 2000, children }: CardZoomStageProps) {
  const [seen] = useState(pendingOrigin.get)
  /** Cleared only now, since a page may be rendered more than once before it is mounted. */
  useEffect(() => pendingOrigin.clear(seen), [seen])

  const [origin] = useState(zoom === ZOOM_VALUE && seen?.key === zoomKey ? seen : null)
  if (!origin) return children
  return (
    <ZoomingStage origin={origin} fill={fill} hold={hold}>
      {children}
    </ZoomingStage>
  )
}
