/** What the video keeps of its height while the viewer writes. */
export const WRITING_VIDEO_SCALE = 0.72

type Screen = Readonly<{
  width: number
  height: number
  /** The video's width over its height. */
  aspect: number
  /** The keyboard's upper edge in the window; null when there is none to make room for. */
  keyboardTop: number | null
  windowHeight: number
  /** What the comments need to be of use. */
  requiredHeight?: number
}>

type CommentLayout = Readonly<{
  keyboardInset: number
  videoWidth: number
  videoHeight: number
  sheetHeight: number
}>

/** However much the comments need, the video keeps a quarter of the height. */
const MOST_COMMENTS = 0.75

/** ... and its full width where that leaves them twice its height, as on every upright phone. */
const ENOUGH_COMMENTS = 2

/**
 * Shares a screen between a video and its comments, which get the rest. They never get less on a higher screen, nor
 * because they need more.
 */
export function commentLayout({
  width,
  height,
  aspect,
  keyboardTop,
  windowHeight,
  requiredHeight = 0,
}: Screen): CommentLayout {
  const keyboardInset = keyboardTop === null ? 0 : Math.max(0, windowHeight - keyboardTop)
  const available = Math.max(0, height - keyboardInset)
  const ratio = Number.isFinite(aspect) && aspect > 0 ? aspect : 16 / 9
  const upright = ratio < 1
  const fullHeight = width / ratio
  const wish = keyboardTop === null || requiredHeight <= 0 ? available / 2 : requiredHeight
  /** A screen that is not measured yet has nothing to share. */
  const share = upright ? wish : (available * wish) / (fullHeight + wish || 1)
  const most = Math.min(available * MOST_COMMENTS, fullHeight * ENOUGH_COMMENTS)
  const sheetHeight = Math.max(available - fullHeight, Math.min(Math.max(share, requiredHeight), most))
  const videoHeight = available - sheetHeight
  return { keyboardInset, videoWidth: upright ? videoHeight * ratio : width, videoHeight, sheetHeight }
}

/** The layout in whole points. While the viewer writes, the sheet gets what the video gives up. */
export function settledCommentLayout(layout: CommentLayout, writing: boolean): CommentLayout {
  const videoHeight = Math.round(layout.videoHeight * (writing ? WRITING_VIDEO_SCALE : 1))
  return { ...layout, videoHeight, sheetHeight: layout.sheetHeight + layout.videoHeight - videoHeight }
}

/** The least height of a sheet that keeps its header and the composer above the keyboard. */
export function commentDockMinHeight(
  keyboardHeight: number,
  bottom: number,
  safeBottom: number,
  dockHeight: number,
  headerHeight: number,
): number {
  'worklet'
  if (dockHeight === 0) return 0
  return Math.ceil(Math.max(safeBottom, keyboardHeight - bottom) + dockHeight + headerHeight)
}
