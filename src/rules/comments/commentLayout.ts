/** While the viewer writes, the video shrinks to this share of its height. */
export const WRITING_VIDEO_SCALE = 0.72

type Screen = Readonly<{
  width: number
  height: number
  /** The video's width divided by its height. */
  aspect: number
  /** The keyboard's upper edge in the window; null when no keyboard takes up space. */
  keyboardTop: number | null
  windowHeight: number
  /** The height that the comments need to be usable. */
  requiredHeight?: number
}>

type CommentLayout = Readonly<{
  keyboardInset: number
  videoWidth: number
  videoHeight: number
  sheetHeight: number
}>

/** The largest share of the screen that the comments can get by making the video smaller. */
const MAX_COMMENTS_SHARE = 0.75

/** By shrinking the video, the comments get at most this many times the height of a video at full width. */
const FULL_VIDEO_RATIO = 2

/**
 * Divides the screen between a video and its comments. A higher screen or a larger `requiredHeight` never
 * gives the comments less space.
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
  const videoAspect = Number.isFinite(aspect) && aspect > 0 ? aspect : 16 / 9
  const isPortrait = videoAspect < 1
  // Height of the video when it is as wide as the screen.
  const fullVideoHeight = width / videoAspect
  // The comments want half the space. Beside a keyboard, they want only the height that they need.
  const wantedHeight = keyboardTop === null || requiredHeight <= 0 ? available / 2 : requiredHeight
  // A landscape video and its comments share the space in proportion to their heights. `|| 1` avoids a
  // division by zero before the screen is measured.
  const sharedHeight = isPortrait
    ? wantedHeight
    : (available * wantedHeight) / (fullVideoHeight + wantedHeight || 1)
  const maxHeight = Math.min(available * MAX_COMMENTS_SHARE, fullVideoHeight * FULL_VIDEO_RATIO)
  const limitedHeight = Math.min(Math.max(sharedHeight, requiredHeight), maxHeight)
  // The comments always get the space that the video leaves free at its full width.
  const sheetHeight = Math.max(available - fullVideoHeight, limitedHeight)
  const videoHeight = available - sheetHeight
  return {
    keyboardInset,
    videoWidth: isPortrait ? videoHeight * videoAspect : width,
    videoHeight,
    sheetHeight,
  }
}

/**
 * Returns the layout in whole points. While the viewer writes, the video shrinks and the sheet gets the space
 * that becomes free.
 */
export function finalCommentLayout(layout: CommentLayout, writing: boolean): CommentLayout {
  const videoHeight = Math.round(layout.videoHeight * (writing ? WRITING_VIDEO_SCALE : 1))
  return { ...layout, videoHeight, sheetHeight: layout.sheetHeight + layout.videoHeight - videoHeight }
}

/**
 * Returns the height that a sheet needs to keep its header and the field in use above the keyboard. `bottom`
 * is the space below the sheet, and `safeBottom` the padding at its lower end. `dockHeight` is the field's
 * height, or 0 while the viewer doesn't write.
 */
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
