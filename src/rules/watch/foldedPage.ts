interface Box {
  left: number
  top: number
  width: number
  height: number
  radius: number
}

/** The way from a page that a finger may have moved down to the bar it becomes. */
export interface Fold {
  from: Omit<Box, 'left' | 'radius'>
  to: Box
}

const between = (from: number, to: number, progress: number) => {
  'worklet'
  return from + (to - from) * progress
}

/** The page on its way: 0 is where the finger left it, 1 the bar. */
export function foldedPage({ from, to }: Fold, progress: number): Box {
  'worklet'
  return {
    left: to.left * progress,
    top: between(from.top, to.top, progress),
    width: between(from.width, to.width, progress),
    height: between(from.height, to.height, progress),
    radius: to.radius * progress,
  }
}
