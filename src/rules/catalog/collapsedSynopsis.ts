/** Removes the blank lines between paragraphs, as a collapsed synopsis has only two lines. */
export const collapsedSynopsis = (text: string): string => text.replace(/\r?\n(?:[ \t]*\r?\n)+[ \t]*/g, '\n')

/** Korean, Chinese and Japanese letters, which are twice as wide as others. */
const WIDE = /[\u1100-\u11ff\u3000-\u9fff\uac00-\ud7af\uff00-\uff60]/g

/** Estimate of how many letters fit into two lines, per point of the window's width. */
const MAX_LETTERS_PER_POINT = 0.26

export const exceedsTwoLines = (text: string, width: number): boolean =>
  text.replace(WIDE, '••').length > MAX_LETTERS_PER_POINT * width
