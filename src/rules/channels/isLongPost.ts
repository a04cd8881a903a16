const MAX_CHARACTERS = 320

/** Whether a card that shows this many lines of a post has to cut it. */
export const isLongPost = (body: string, lines: number): boolean =>
  body.length > MAX_CHARACTERS || body.split('\n').length > lines
