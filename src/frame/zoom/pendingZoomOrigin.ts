import type { ImageSizeCap } from '@/rules/design/sizedImageUrl'
import type { Box } from '@/rules/shell/computeZoom'

/** The card from which a page is about to open. */
export interface ZoomOrigin {
  key: string
  /** In window coordinates. */
  rect: Box
  uri: string | null
  cap?: ImageSizeCap
}

let pending: ZoomOrigin | null = null

export const pendingZoomOrigin = {
  get: () => pending,
  set: (origin: ZoomOrigin) => void (pending = origin),
  /** Does nothing if another card was tapped meanwhile. */
  clear(origin: ZoomOrigin | null) {
    if (pending === origin) pending = null
  },
}
