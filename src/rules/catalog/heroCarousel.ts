/** The hero's posters stand in a ring that turns without end. Its position names the place in the middle. */

/** How far a finger drags the ring on by one place. */
export const CAROUSEL_STEP = 168

const TURN = 14

/** Which of the places a position shows in the middle. */
export function carouselIndex(position: number, count: number): number {
  'worklet'
  const index = Math.round(position) % count
  return index < 0 ? index + count : Math.abs(index)
}

/** How many places a poster stands beside the middle: from half the ring on the left to just below it on the right. */
export function carouselOffset(index: number, position: number, count: number): number {
  'worklet'
  const half = count / 2
  const turned = (index - position + half) % count
  return (turned < 0 ? turned + count : turned) - half
}

/** How a poster is drawn that many places beside the middle; its turn is in degrees. */
export function carouselTransform(offset: number) {
  'worklet'
  const away = Math.abs(offset)
  const further = Math.max(0, away - 1)
  const near = away - further
  const opacity = further <= 0.6 ? 1 - 0.45 * near - further / 12 : Math.max(0, 50 * (0.61 - further))
  return {
    x: Math.sign(offset) * (CAROUSEL_STEP * near + 90 * further),
    scale: Math.max(0.72, 1 - 0.16 * near - 0.12 * further),
    turn: -TURN * Math.min(1.4, Math.max(-1.4, offset)),
    opacity,
  }
}

/** The words under the ring change unseen, half-way between two places. */
export function carouselTextOpacity(position: number): number {
  'worklet'
  const away = Math.abs(position - Math.round(position))
  return Math.min(1, Math.max(0, (0.3 - away) / 0.15))
}

const FLICK_PT_PER_MS = 0.6

/** Where the ring comes to rest after a drag from `origin`: a short one or a flick already turns it. */
export function carouselSnapPosition(origin: number, distance: number, velocity: number): number {
  'worklet'
  const share = distance / CAROUSEL_STEP
  const way = Math.abs(share) > 0.15 ? share : Math.abs(velocity) > FLICK_PT_PER_MS ? velocity : 0
  const bias = Math.abs(share) < 0.5 ? Math.sign(way) / 2 : 0
  return Math.round(origin - share - bias)
}
