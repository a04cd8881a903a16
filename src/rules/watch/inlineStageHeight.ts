import { isLargeScreen } from '../design/isLargeScreen'

/**
 * The player may take this share of the available height. On phones, it may always be as high as a landscape
 * video. In wide windows, that would leave almost no room for the page below it.
 */
export const PORTRAIT_STAGE_SHARE = 0.6

/** Minimum height of the page below the player, in points. */
const MIN_PAGE_HEIGHT = 96

interface StagePlace {
  width: number
  /** Height of the player and the page below it. */
  available: number
  /** Safe area at the bottom of the screen. */
  bottom: number
  /** Width / height of the video. */
  aspect: number
  landscape: boolean
}

/** Returns the height of the player when it is not in fullscreen. */
export function inlineStageHeight({ width, available, bottom, aspect, landscape }: StagePlace): number {
  const fullHeight = landscape ? (width * 9) / 16 : width / aspect
  const maxHeight = Math.max(0, available - bottom - MIN_PAGE_HEIGHT)
  const limit = Math.max(available * PORTRAIT_STAGE_SHARE, isLargeScreen(width) ? 0 : (width * 9) / 16)
  return Math.min(fullHeight, limit, maxHeight)
}

/** Below this height of the player, in points, notices and offers would cover the buttons in its middle. */
const LOW_STAGE_HEIGHT = 400

export const isLowPlayer = (height: number): boolean => height < LOW_STAGE_HEIGHT

/** True when the player is too low for a title above its buttons. Larger text needs a higher player. */
export const isPlayerTooLowForTitle = (height: number, fontScale: number): boolean =>
  height < 100 + 36 * fontScale

/** True when the buttons in the middle and the full time display do not fit on one line. */
export const isNarrowPlayer = (width: number, fontScale: number): boolean => width < 288 + 200 * fontScale
