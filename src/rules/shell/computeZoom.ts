export type Box = Readonly<{ x: number; y: number; width: number; height: number }>

/**
 * How to draw a page that grows out of a card. Coordinates are relative to the page's final area (the stage),
 * which is `W` by `H` points.
 */
export type ZoomGeometry = Readonly<{
  /** The page's opacity. */
  shown: number
  /** Scale and offset of the page at the start, when it lies over the card. */
  k: number
  tx: number
  ty: number
  /** The part of the page that is visible at the start. */
  bx: number
  by: number
  bw: number
  bh: number
  W: number
  H: number
}>

/** Keeps the page invisible until it is measured. */
export const INITIAL_ZOOM_GEOMETRY: ZoomGeometry = {
  shown: 0,
  k: 1,
  tx: 0,
  ty: 0,
  bx: 0,
  by: 0,
  bw: 1,
  bh: 1,
  W: 1,
  H: 1,
}

const DEFAULT_POSTER_BOX = { x: 0, y: 0, width: 220, height: 330 }
const CORNER_RADIUS = 8

const centre = ({ x, y, width, height }: Box) => ({ x: x + width / 2, y: y + height / 2 })

const relativeToStage = (stage: Box, box: Box): Box => ({ ...box, x: box.x - stage.x, y: box.y - stage.y })

function centredOn(box: Box, width: number, height: number): Box {
  const { x, y } = centre(box)
  return { x: x - width / 2, y: y - height / 2, width, height }
}

/** The largest box with the card's aspect ratio that fits into the stage. */
function largestFittingBox(card: Box, stage: Box): Box {
  const height = Math.min(stage.height, (stage.width * card.height) / card.width)
  return centredOn({ ...stage, x: 0, y: 0 }, (height * card.width) / card.height, height)
}

/** All boxes are in window coordinates. `poster` is null until the page has measured its poster. */
export interface ZoomInput {
  card: Box
  poster: Box | null
  stage: Box
  /** True when the card grows to fill the page, false when it becomes the page's poster. */
  fill: boolean
}

/**
 * Returns the page's `geometry` at the start of the zoom, and `target`, the place of the card's picture at
 * the end.
 */
export function computeZoom({ card, poster, stage, fill }: ZoomInput) {
  const from = relativeToStage(stage, card)
  const target = fill
    ? largestFittingBox(card, stage)
    : poster
      ? relativeToStage(stage, poster)
      : DEFAULT_POSTER_BOX
  // True when the card is wider than the poster. Its aspect ratio then changes during the zoom.
  const morph = !fill && card.width > target.width
  // Scale of the page at the start, which makes `target` as wide as the card. With `morph`, the page keeps
  // its size.
  const k = Math.min(1, card.width / target.width)
  // The part of the page that is visible at the start. For a card that is wider than the poster, this part is
  // as large as the card, so that the card's edges aren't cut off.
  const opening = morph ? centredOn(target, card.width, card.height) : target
  const { width: W, height: H } = stage
  const [start, end] = [centre(from), centre(target)]
  // `tx` and `ty` move the page, scaled by `k`, so that `target` is centred on the card.
  const geometry: ZoomGeometry = {
    shown: 1,
    k,
    tx: start.x - W / 2 - k * (end.x - W / 2),
    ty: start.y - H / 2 - k * (end.y - H / 2),
    bx: opening.x,
    by: opening.y,
    bw: opening.width,
    bh: opening.height,
    W,
    H,
  }
  // The area of the card's picture. With `morph`, both the card and the poster fit into it.
  const cover = morph
    ? centredOn(target, Math.max(card.width, target.width), Math.max(card.height, target.height))
    : target
  return { target, morph, cover, geometry }
}

/** Offset and scale of the whole page at progress `p`, from 0 to 1. */
export function zoomPageTransform({ k, tx, ty }: ZoomGeometry, p: number) {
  'worklet'
  return { x: tx * (1 - p), y: ty * (1 - p), scale: k + (1 - k) * p }
}

/** Returns the offset and scale of the layer that clips the page to its visible part, at progress `p`. */
export function zoomWindowTransform({ k, bx, by, bw, bh, W, H }: ZoomGeometry, p: number) {
  'worklet'
  const width = bw + (W - bw) * p
  const height = bh + (H - bh) * p
  return {
    /** The layer is scaled about its centre, so its edge also moves by half of the change in size. */
    x: bx * (1 - p) + (width - W) / 2,
    y: by * (1 - p) + (height - H) / 2,
    scaleX: width / W,
    scaleY: height / H,
    /** Divided by the scale, which would otherwise shrink the corners as well. */
    radius: (CORNER_RADIUS / ((k * width) / W)) * (1 - p),
  }
}
