import type { ImageCap } from '@/rules/design/sizedImageUrl'
import type { Box } from '@/rules/shell/aimZoom'

/** The card that a page is about to grow out of. */
export interface ZoomOrigin {
  key: string
  /** In the window. */
  rect: Box
  uri: string | null
  cap?: ImageCap
}

let pending: ZoomOrigin | null = null

export const pendingOrigin = {
  get: () => pending,
  set: (origin: ZoomOrigin) => void (pending = origin),
  /** Leaves a card that was tapped in the meantime. */
  clear: (seen: ZoomOrigin | null) => void (pending === seen && (pending = null)),
}
