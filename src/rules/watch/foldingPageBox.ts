interface Box {
  left: number
  top: number
  width: number
  height: number
  radius: number
}

/**
 * Start and end of the animation that shrinks the watch page into the mini player. `from` is where the page
 * is when the finger lets go of it.
 */
export interface FoldBoxes {
  from: Omit<Box, 'left' | 'radius'>
  to: Box
}

const interpolate = (from: number, to: number, progress: number) => {
  'worklet'
  return from + (to - from) * progress
}

/** Returns the page's box at `progress`: 0 is where the finger left the page, 1 is the mini player. */
export function foldingPageBox({ from, to }: FoldBoxes, progress: number): Box {
  'worklet'
  return {
    /** Starts at 0, because the finger drags the page only downwards. */
    left: to.left * progress,
    top: interpolate(from.top, to.top, progress),
    width: interpolate(from.width, to.width, progress),
    height: interpolate(from.height, to.height, progress),
    radius: to.radius * progress,
  }
}
