/** How a slide is drawn. Lengths are in points, turns in degrees. */
type SlidePlace = Readonly<{
  x: number
  scale: number
  opacity: number
  blur: number
  rotate: number
  z: number
}>

/** `poster` is the width of the slides at the sides, `center` that of the middle one. */
type Row = Readonly<{ poster: number; center: number; phone: boolean }>

/** Returns how to draw a slide. `offset` is its distance from the middle of the row, counted in slides. */
export function slidePlace(offset: number, { poster, center, phone }: Row): SlidePlace {
  const distance = Math.abs(offset)
  if (phone) {
    const neighbourOpacity = distance === 1 ? 0.45 : 0
    const opacity = distance === 0 ? 1 : neighbourOpacity
    return { x: offset * (poster + 10), scale: 1, opacity, blur: 0, rotate: 0, z: 10 - distance }
  }
  if (distance === 0) return { x: 0, scale: 1, opacity: 1, blur: 0, rotate: 0, z: 10 }
  const side = Math.sign(offset)
  // `firstEdge`, `secondEdge` and `thirdEdge` are the inner edges of the slides beside the middle one. From
  // there, half of the scaled width leads to the slide's centre, `x`.
  const firstEdge = center / 2 + 34
  if (distance === 1) {
    return {
      x: side * (firstEdge + 0.4 * poster),
      scale: 0.8,
      opacity: 0.62,
      blur: 1.2,
      rotate: -side * 10,
      z: 9,
    }
  }
  const secondEdge = firstEdge + 0.8 * poster + 26
  if (distance === 2) {
    return {
      x: side * (secondEdge + 0.32 * poster),
      scale: 0.64,
      opacity: 0.3,
      blur: 2.6,
      rotate: -side * 16,
      z: 8,
    }
  }
  const thirdEdge = secondEdge + 0.64 * poster + 24
  return { x: side * (thirdEdge + 0.25 * poster), scale: 0.5, opacity: 0, blur: 4, rotate: -side * 20, z: 7 }
}

/**
 * Returns how far a slide is from the middle one, counted in slides. The row is endless, so the distance is
 * measured in the shorter direction.
 */
export function slideOffset(index: number, position: number, count: number): number {
  const ahead = (((index - position) % count) + count) % count
  return ahead > count / 2 ? ahead - count : ahead
}
