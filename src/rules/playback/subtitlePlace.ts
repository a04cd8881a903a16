import { isLowStage } from '@/rules/watch/inlineStageHeight'

interface Box {
  width: number
  height: number
}

/** Between the picture's edge, or the controls there, and the words. */
const GAP = 8

interface SubtitleStage {
  stage: Box
  /** Width over height of the video. */
  aspect: number
  /** The height that controls take at the bottom; 0 while there are none. */
  controls: number
  fullscreen: boolean
}

/** Where the picture lies in its stage, and how far above the stage's lower edge its subtitles stand. */
export function subtitlePlace({ stage, aspect, controls, fullscreen }: SubtitleStage) {
  const frame = {
    width: Math.min(stage.width, stage.height * aspect),
    height: Math.min(stage.height, stage.width / aspect),
  }
  const margin = (stage.height - frame.height) / 2
  const inPicture = margin + Math.max(GAP, frame.height * 0.08)
  /** In a page the clock is on top and has air above it; a low stage needs that to keep words off its buttons. */
  const aboveControls = controls + (!fullscreen && isLowStage(stage.height) ? -GAP : GAP)
  return { frame, bottom: controls > 0 ? Math.max(inPicture, aboveControls) : inPicture }
}
