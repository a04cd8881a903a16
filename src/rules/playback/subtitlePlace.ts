interface Box {
  width: number
  height: number
}

/** Where the picture lies in its stage, and how far above the stage's lower edge its subtitles stand. */
export function subtitlePlace(stage: Box, aspect: number, controls: number): { frame: Box; bottom: number } {
  const frame = {
    width: Math.min(stage.width, stage.height * aspect),
    height: Math.min(stage.height, stage.width / aspect),
  }
  const margin = (stage.height - frame.height) / 2
  return { frame, bottom: margin + Math.max(8, frame.height * 0.08) + controls }
}
