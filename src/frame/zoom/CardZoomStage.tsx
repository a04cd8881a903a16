import { useEffect, useState, type ReactNode } from 'react'
import { pendingZoomOrigin } from './pendingZoomOrigin'
import { ZoomingStage } from './ZoomingStage'
import { ZOOM_VALUE } from './zoomParam'

interface CardZoomStageProps {
  /** Identifies what the page shows: a work's slug or a clip's id. */
  zoomKey: string
  /** The route's `zoom` parameter. */
  zoom?: string | string[]
  /** True when the card grows until it fills the page. Otherwise it grows into the poster on the page. */
  fill?: boolean
  /** How long the card's picture stays over the poster after landing, in milliseconds. */
  hold?: number
  children: ReactNode
}

/**
 * Animates a page out of the card that opened it, and back into that card when it closes. After the opening
 * animation, the card's picture covers the page's poster for up to `hold` milliseconds.
 */
export function CardZoomStage({ zoomKey, zoom, fill = false, hold = 2000, children }: CardZoomStageProps) {
  const [tappedCard] = useState(pendingZoomOrigin.get)
  // Forgets the tapped card only after the page has mounted. React may render the page several times before,
  // and each time the page needs the card.
  useEffect(() => pendingZoomOrigin.clear(tappedCard), [tappedCard])

  // Null when the page was not opened by a tap on its card, but by a link, for example.
  const [origin] = useState(zoom === ZOOM_VALUE && tappedCard?.key === zoomKey ? tappedCard : null)
  if (!origin) return children
  return (
    <ZoomingStage origin={origin} fill={fill} hold={hold}>
      {children}
    </ZoomingStage>
  )
}
