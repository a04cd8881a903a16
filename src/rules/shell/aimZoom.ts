export type Box = Readonly<{ x: number; y: number; width: number; height: number }>

/** How a page lies over the card at the start of its flight, in the coordinates of the stage, `W` by `H`. */
export type ZoomGeometry = Readonly<{
  /** The page's opacity. */
  shown: number
  /** The page's scale and its offset at the start. */
  k: number
  tx: number
  ty: number
  /** The part of the page that shows at the start. */
  bx: number
  by: number
  bw: number
  bh: number
  W: number
  H: number
}>

/** The page in its place, before it is measured. */
export const UNSEEN: ZoomGeometry = { shown: 0, k: 1, tx: 0, ty: 0, bx: 0, by: 0, bw: 1, bh: 1, W: 1, H: 1 }

const UNREPORTED = { x: 0, y: 0, width: 220, height: 330 }
const CORNER = 8

const centre = ({ x, y, width, height }: Box) => ({ x: x + width / 2, y: y + height / 2 })

const within = (stage: Box, box: Box): Box => ({ ...box, x: box.x - stage.x, y: box.y - stage.y })

function centredOn(box: Box, width: number, height: number): Box {
  const { x, y } = centre(box)
  return { x: x - width / 2, y: y - height / 2, width, height }
}

/** The largest box of the card's shape in the stage. */
function filling(card: Box, stage: Box): Box {
  const height = Math.min(stage.height, (stage.width * card.height) / card.width)
  return centredOn({ ...stage, x: 0, y: 0 }, (height * card.width) / card.height, height)
}

/** The boxes lie in the window. The poster is null until the page tells where it stands. */
export interface ZoomAim {
  card: Box
  poster: Box | null
  stage: Box
  /** The card grows to the whole page and not to a poster on it. */
  fill: boolean
}

/** Where the card lands, and how the page lies over the card at the start. */
export function aimZoom({ card, poster, stage, fill }: ZoomAim) {
  const from = within(stage, card)
  const target = fill ? filling(card, stage) : poster ? within(stage, poster) : UNREPORTED
  /** A card wider than the poster changes its shape on the way. */
  const morph = !fill && card.width > target.width
  const k = Math.min(1, card.width / target.width)
  /** The page opens exactly as wide as such a card, which would otherwise lose its edges at the start. */
  const opening = morph ? centredOn(target, card.width, card.height) : target
  const { width: W, height: H } = stage
  const [start, end] = [centre(from), centre(target)]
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
  const cover = morph
    ? centredOn(target, Math.max(card.width, target.width), Math.max(card.height, target.height))
    : target
  return { target, morph, cover, geometry }
}

/** The place of the whole page at progress `p`. */
export function zoomedPage({ k, tx, ty }: ZoomGeometry, p: number) {
  'worklet'
  return { x: tx * (1 - p), y: ty * (1 - p), scale: k + (1 - k) * p }
}

/** The window through which the page shows at progress `p`: how its full-size layer is moved and scaled. */
export function zoomWindow({ k, bx, by, bw, bh, W, H }: ZoomGeometry, p: number) {
  'worklet'
  const width = bw + (W - bw) * p
  const height = bh + (H - bh) * p
  return {
    x: bx * (1 - p) + (width - W) / 2,
    y: by * (1 - p) + (height - H) / 2,
    scaleX: width / W,
    scaleY: height / H,
    radius: (CORNER / ((k * width) / W)) * (1 - p),
  }
}
