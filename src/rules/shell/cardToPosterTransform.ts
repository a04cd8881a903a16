type Size = Readonly<{ width: number; height: number }>

/**
 * A card may show only the middle of its poster. This is the share of the hidden height that is above the
 * visible part.
 */
const CROPPED_ABOVE = 0.3

/** Size of the whole 2:3 poster in a card, and the position of its top relative to the card. */
export function posterInCard({ width, height }: Size) {
  'worklet'
  const fullHeight = width * 1.5
  return { width, height: fullHeight, top: -(fullHeight - height) * CROPPED_ABOVE }
}

/**
 * Returns how to draw a card while it turns into a poster. `width` and `height` are those of the frame,
 * `scale` and `top` apply to the picture inside. `p` is the progress, from 0 to 1.
 */
export function cardToPosterTransform(from: Size, to: Size, p: number) {
  'worklet'
  return {
    width: from.width + (to.width - from.width) * p,
    height: from.height + (to.height - from.height) * p,
    scale: 1 + (to.width / from.width - 1) * p,
    top: posterInCard(from).top * (1 - p),
    /** Opacity of the dark lower edge, which disappears before the end. */
    shade: Math.max(0, 1 - 1.6 * p),
  }
}
