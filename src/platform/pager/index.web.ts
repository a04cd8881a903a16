import type { PagerStyles } from './types'

export const pagerStyles: PagerStyles = {
  /** A browser would otherwise scroll the whole page to a field that gets the focus while its sheet still comes up. */
  frame: { overflow: 'clip' } as object,
  /** A browser would otherwise take a swipe to the side for itself, and the gestures around the list lose it. */
  list: { touchAction: 'pan-y' } as object,
  /** A quick fling would otherwise run past several pages. */
  page: { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object,
}
