/** A synopsis without the blank lines between its paragraphs, for a place that has room for two lines. */
export const closedSynopsis = (text: string): string => text.replace(/\r?\n(?:[ \t]*\r?\n)+[ \t]*/g, '\n')
