import { isLowStage } from '@/rules/watch/inlineStageHeight'

interface Box {
  width: number
  height: number
}

/** Between the picture's edge, or the controls there, and the words. */
const GAP = 8
/** What the buttons in the middle of the stage take of its lower half. */
const BUTTONS = 21
/** One line of words, in the usual size of text. */
const LINE = 21

interface SubtitleStage {
  stage: Box
  /** Width over height of the video. */
  aspect: number
  /** The height that controls take at the bottom; 0 while there are none. */
  controls: number
  /** Among them stands an offer, which is as high as they are. */
  offers?: boolean
  fullscreen: boolean
  fontScale: number
}

/** Where the picture lies in its stage, and how far above the stage's lower edge its subtitles have room to stand. */
export function subtitlePlace({ stage, aspect, controls, offers, fullscreen, fontScale }: SubtitleStage) {
  const frame = {
    width: Math.min(stage.width, stage.height * aspect),
    height: Math.min(stage.height, stage.width / aspect),
  }
  const margin = (stage.height - frame.height) / 2
  const inPicture = margin + Math.max(GAP, frame.height * 0.08)
  /** In a page the clock is on top and has air above it; a low stage needs that to keep words off its buttons. */
  const aboveControls = controls + (!fullscreen && !offers && isLowStage(stage.height) ? -GAP : GAP)
  const bottom = controls > 0 ? Math.max(inPicture, aboveControls) : inPicture
  const crowded = controls > 0 && stage.height / 2 - bottom < BUTTONS + LINE * fontScale
  return { frame, bottom, crowded }
}
