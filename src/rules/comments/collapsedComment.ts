/** In UTF-16 code units. */
const MAX_LENGTH = 360

/** Otherwise a short comment of many empty lines would push all others away. */
const MAX_LINES = 20

/** What remains of an emoji that was cut off in the middle. */
const HALF_EMOJI = /[\ud800-\udbff]$/

/** Returns the part of a comment that is shown until "Read more" is pressed. */
export function collapsedComment(text: string): string {
  const start = text.slice(0, MAX_LENGTH).replace(HALF_EMOJI, '').split('\n').slice(0, MAX_LINES).join('\n')
  return start === text ? text : start.trimEnd()
}
