/** The part of the height that a portrait video may take beyond a 16:9 box. */
export const PORTRAIT_STAGE_SHARE = 0.6

/** What stays free below the stage, in points. */
const LEAST_PAGE = 96

interface StagePlace {
  width: number
  /** The height that stage and page share. */
  available: number
  /** The inset at the screen's lower edge. */
  bottom: number
  /** Width over height of the video. */
  aspect: number
  landscape: boolean
}

/** The height of the player in the page. */
export function inlineStageHeight({ width, available, bottom, aspect, landscape }: StagePlace): number {
  const wide = (width * 9) / 16
  const most = Math.max(0, available - bottom - LEAST_PAGE)
  if (landscape) return Math.min(wide, most)
  return Math.min(width / aspect, Math.max(wide, available * PORTRAIT_STAGE_SHARE), most)
}

/** Below this height, in points, notices and offers would lie on the buttons in the middle. */
const LOW_STAGE = 400

export const isLowStage = (height: number): boolean => height < LOW_STAGE

/** Whether a title has no room above the buttons, of which only the words grow with the text. */
export const isTightStage = (height: number, fontScale: number): boolean => height < 100 + 36 * fontScale

/** Whether the buttons in the middle and the whole clock are too wide to share a line. */
export const isNarrowStage = (width: number, fontScale: number): boolean => width < 288 + 200 * fontScale
