interface Box {
  width: number
  height: number
}

/** Between the picture's edge, or what lies there, and the words. */
const GAP = 8

/**
 * Where the picture lies in its stage, and how far above the stage's lower edge its subtitles stand: also above the
 * buttons that take up so much of that edge.
 */
export function subtitlePlace(stage: Box, aspect: number, buttons: number): { frame: Box; bottom: number } {
  const frame = {
    width: Math.min(stage.width, stage.height * aspect),
    height: Math.min(stage.height, stage.width / aspect),
  }
  const margin = (stage.height - frame.height) / 2
  const inPicture = margin + Math.max(GAP, frame.height * 0.08)
  return { frame, bottom: buttons > 0 ? Math.max(inPicture, buttons + GAP) : inPicture }
}
