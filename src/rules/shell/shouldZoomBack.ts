/** A page that is scrolled by at most this many points counts as being at its top. */
export const ZOOM_SCROLL_LIMIT = 8

export interface PageRemoval {
  /** Type of the router action that removes the page. */
  action: string
  /** True when the page is the topmost one, so its animation is visible. */
  onTop: boolean
  /** True once the page has started to grow out of its card. */
  hasZoomedIn: boolean
  scrolled: number
  reducedMotion: boolean
}

/** True when a page that grew out of a card shrinks back into it before it is removed. */
export const shouldZoomBack = ({ action, onTop, hasZoomedIn, scrolled, reducedMotion }: PageRemoval) =>
  (action === 'GO_BACK' || action === 'POP') &&
  onTop &&
  hasZoomedIn &&
  scrolled <= ZOOM_SCROLL_LIMIT &&
  !reducedMotion
