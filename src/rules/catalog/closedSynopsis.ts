/** A synopsis without the blank lines between its paragraphs, for a place that has room for two lines. */
export const closedSynopsis = (text: string): string => text.replace(/\r?\n(?:[ \t]*\r?\n)+[ \t]*/g, '\n')

/** Korean, Chinese and Japanese letters, twice as wide as others. */
const WIDE = /[\u1100-\u11ff\u3000-\u9fff\uac00-\ud7af\uff00-\uff60]/g

/** More letters than two lines can hold for each point of the window's width. */
const LETTERS = 0.26

/** Whether a synopsis never fits into two lines of usual text in a window that wide. */
export const exceedsTwoLines = (text: string, width: number): boolean =>
  text.replace(WIDE, '••').length > LETTERS * width
