import { isLowPlayer } from '@/rules/watch/inlineStageHeight'

interface Box {
  width: number
  height: number
}

/** Space between the subtitles and the edge of the picture or the controls, in points. */
const GAP = 8
/** How far the buttons in the middle of the player reach into its lower half, in points. */
const HALF_BUTTON_HEIGHT = 21
/** Height of a line of subtitles at the normal font scale, in points. */
const LINE_HEIGHT = 21

interface SubtitleStage {
  stage: Box
  /** Width over height of the video. */
  aspect: number
  /** Height of the controls at the bottom; 0 while they are hidden. */
  controls: number
  /** True when the controls contain the button for the next episode, which takes their full height. */
  offers?: boolean
  fullscreen: boolean
  fontScale: number
}

/**
 * Returns where to show the subtitles. `frame` is the size of the picture, and `bottom` the distance of the
 * subtitles from the lower edge of the player. `crowded` is true when there is no room for them.
 */
export function subtitleLayout({
  stage,
  aspect,
  controls,
  offers: hasNextButton,
  fullscreen,
  fontScale,
}: SubtitleStage) {
  const frame = {
    width: Math.min(stage.width, stage.height * aspect),
    height: Math.min(stage.height, stage.width / aspect),
  }
  const margin = (stage.height - frame.height) / 2
  const inPicture = margin + Math.max(GAP, frame.height * 0.08)
  // Subtitles are above the controls. In a low player, they would then cover the buttons in the middle, so
  // they overlap the top of the controls. That is empty outside fullscreen, unless it contains the button for
  // the next episode.
  const aboveControls = controls + (!fullscreen && !hasNextButton && isLowPlayer(stage.height) ? -GAP : GAP)
  const bottom = controls > 0 ? Math.max(inPicture, aboveControls) : inPicture
  // True when a line above the controls would reach the buttons in the middle of the player.
  const crowded = controls > 0 && stage.height / 2 - bottom < HALF_BUTTON_HEIGHT + LINE_HEIGHT * fontScale
  return { frame, bottom, crowded }
}
