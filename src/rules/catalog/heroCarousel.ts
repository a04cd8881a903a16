/**
 * The hero's posters form an endless carousel. Its position is the index of the poster in the middle, with a
 * fraction while the carousel turns.
 */

/** How many points the carousel has to be dragged to move on by one poster. */
export const CAROUSEL_DRAG_PER_POSTER = 168

const TURN = 14

/** Returns the index of the poster that is in the middle at `position`. */
export function carouselIndex(position: number, count: number): number {
  'worklet'
  const index = Math.round(position) % count
  return index < 0 ? index + count : Math.abs(index)
}

/** Returns how far a poster is from the middle, counted in posters. Negative to the left. */
export function carouselOffset(index: number, position: number, count: number): number {
  'worklet'
  const half = count / 2
  const turned = (index - position + half) % count
  return (turned < 0 ? turned + count : turned) - half
}

/**
 * Returns the position, scale, rotation and opacity of a poster. `offset` is its distance from the middle,
 * counted in posters. `turn` is the rotation in degrees.
 */
export function carouselTransform(offset: number) {
  'worklet'
  const away = Math.abs(offset)
  const further = Math.max(0, away - 1)
  const near = away - further
  const opacity = further <= 0.6 ? 1 - 0.45 * near - further / 12 : Math.max(0, 50 * (0.61 - further))
  return {
    x: Math.sign(offset) * (CAROUSEL_DRAG_PER_POSTER * near + 90 * further),
    scale: Math.max(0.72, 1 - 0.16 * near - 0.12 * further),
    turn: -TURN * Math.min(1.4, Math.max(-1.4, offset)),
    opacity,
  }
}

/** Opacity of the text under the carousel. It is 0 half-way between two posters, where the text changes. */
export function carouselTextOpacity(position: number): number {
  'worklet'
  const away = Math.abs(position - Math.round(position))
  return Math.min(1, Math.max(0, (0.3 - away) / 0.15))
}

const FLICK_PT_PER_MS = 0.6

/**
 * Returns the position where the carousel stops after a drag from `origin`. A short drag or a flick is enough to
 * turn it.
 */
export function carouselSnapPosition(origin: number, distance: number, velocity: number): number {
  'worklet'
  const share = distance / CAROUSEL_DRAG_PER_POSTER
  const way = Math.abs(share) > 0.15 ? share : Math.abs(velocity) > FLICK_PT_PER_MS ? velocity : 0
  const bias = Math.abs(share) < 0.5 ? Math.sign(way) / 2 : 0
  return Math.round(origin - share - bias)
}
