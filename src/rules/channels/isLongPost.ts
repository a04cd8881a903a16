const CHARACTERS = 320

/** Whether a card that shows so many lines of a post hides some of it. */
export const isLongPost = (body: string, lines: number): boolean =>
  body.length > CHARACTERS || body.split('\n').length > lines
