/** How far a page may be scrolled, in points, and still count as standing at its top. */
export const ZOOM_SCROLL_LIMIT = 8

export interface ZoomRemoval {
  /** The type of the router's action that removes the page. */
  action: string
  /** Whether the page stands on top of the stack, where its flight can be seen. */
  onTop: boolean
  /** Whether the page is flying in or has landed. */
  flown: boolean
  scrolled: number
  reducedMotion: boolean
}

/** Whether a page that grew out of a card shrinks back into it before it is removed. */
export const fliesBack = ({ action, onTop, flown, scrolled, reducedMotion }: ZoomRemoval) =>
  (action === 'GO_BACK' || action === 'POP') &&
  onTop &&
  flown &&
  scrolled <= ZOOM_SCROLL_LIMIT &&
  !reducedMotion
