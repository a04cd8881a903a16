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
  const shifted = (index - position + half) % count
  return (shifted < 0 ? shifted + count : shifted) - half
}

/** Returns the opacity of a poster. `distance` is counted in posters from the middle. */
function posterOpacity(distance: number) {
  'worklet'
  if (distance <= 1) return 1 - 0.45 * distance
  if (distance <= 1.6) return 0.55 - (distance - 1) / 12
  // Drops to 0 at a distance of 1.61, so that posters further out are invisible.
  return Math.max(0, 50 * (1.61 - distance))
}

/**
 * Returns the position, scale, rotation and opacity of a poster. `offset` is its distance from the middle,
 * counted in posters. `turn` is the rotation in degrees.
 */
export function carouselTransform(offset: number) {
  'worklet'
  const distance = Math.abs(offset)
  const towardsNeighbour = Math.min(1, distance)
  const beyondNeighbour = distance - towardsNeighbour
  return {
    x: Math.sign(offset) * (CAROUSEL_DRAG_PER_POSTER * towardsNeighbour + 90 * beyondNeighbour),
    scale: Math.max(0.72, 1 - 0.16 * towardsNeighbour - 0.12 * beyondNeighbour),
    turn: -TURN * Math.min(1.4, Math.max(-1.4, offset)),
    opacity: posterOpacity(distance),
  }
}

/** Opacity of the text under the carousel. It is 0 half-way between two posters, where the text changes. */
export function carouselTextOpacity(position: number): number {
  'worklet'
  const distance = Math.abs(position - Math.round(position))
  return Math.min(1, Math.max(0, (0.3 - distance) / 0.15))
}

const FLICK_PT_PER_MS = 0.6

/**
 * Returns the position where the carousel stops after a drag from `origin`. A short drag or a flick is enough
 * to turn it.
 */
export function carouselSnapPosition(origin: number, distance: number, velocity: number): number {
  'worklet'
  const draggedPosters = distance / CAROUSEL_DRAG_PER_POSTER
  let direction = 0
  if (Math.abs(draggedPosters) > 0.15) direction = Math.sign(draggedPosters)
  else if (Math.abs(velocity) > FLICK_PT_PER_MS) direction = Math.sign(velocity)
  // Rounding would undo a drag of less than half a poster. If it turns the carousel, half a poster is added.
  const extraPosters = Math.abs(draggedPosters) < 0.5 ? direction / 2 : 0
  return Math.round(origin - draggedPosters - extraPosters)
}
