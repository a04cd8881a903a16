type Size = Readonly<{ width: number; height: number }>

/** A card lower than its poster shows the poster from this share of what does not fit. */
const CROPPED_ABOVE = 0.3

/** The card's picture as a whole poster, 2 : 3, and where its top lies in the card. */
export function morphImage({ width, height }: Size) {
  'worklet'
  const whole = width * 1.5
  return { width, height: whole, top: -(whole - height) * CROPPED_ABOVE }
}

/** A card at progress `p` on its way to become a poster: the frame, the picture in it, the shade over both. */
export function morphAt(from: Size, to: Size, p: number) {
  'worklet'
  return {
    width: from.width + (to.width - from.width) * p,
    height: from.height + (to.height - from.height) * p,
    scale: 1 + (to.width / from.width - 1) * p,
    top: morphImage(from).top * (1 - p),
    shade: Math.max(0, 1 - 1.6 * p),
  }
}
