const MAX_CHARACTERS = 320

/** Returns whether a post is too long for a card that shows `lines` lines of it. */
export const isLongPost = (body: string, lines: number): boolean =>
  body.length > MAX_CHARACTERS || body.split('\n').length > lines
