interface Box {
  width: number
  height: number
}

const LINE_HEIGHT_RATIO = 1.15
const MAX_LINES = 3
/**
 * A title that is too long shrinks to `MIN_FONT_SIZE` before it is cut. A word that is too long shrinks to
 * `MIN_LONG_WORD_SIZE` before it is broken.
 */
const MIN_FONT_SIZE = 9
const MIN_LONG_WORD_SIZE = 6

/** Matches text that is never broken across lines: a word, or one Japanese or Chinese character. */
const UNBREAKABLE_TEXT = /[\u2e80-\u9fff\uff00-\uffef]|[^\s\u2e80-\u9fff\uff00-\uffef-]+-?/g
const FULL_WIDTH_LETTER = /[\u2e80-\uffef]/
const SPACE_WIDTH = 0.3

/** The width of a bold letter, as a share of the font size. */
const letterWidth = (letter: string) =>
  FULL_WIDTH_LETTER.test(letter) ? 1 : /[a-z]/.test(letter) ? 0.57 : 0.72
const widthOf = (piece: string) => [...piece].reduce((sum, letter) => sum + letterWidth(letter), 0)

/**
 * Returns the number of lines that a title takes, or Infinity if a word is too long for a line. `width` is
 * that of a line, as a multiple of the font size.
 */
function lineCountOf(title: string, width: number) {
  let [lines, lineWidth] = [1, 0]
  for (const piece of title.match(UNBREAKABLE_TEXT) ?? []) {
    const pieceWidth = widthOf(piece)
    if (pieceWidth > width) return Infinity
    if (lineWidth + pieceWidth > width) [lines, lineWidth] = [lines + 1, 0]
    lineWidth += pieceWidth + SPACE_WIDTH
  }
  return lines
}

/**
 * Returns the largest font size, up to `largest`, at which a title fits into the box of a missing picture.
 * The phone multiplies font sizes by `scale`, so the result is divided by it.
 */
export function fitFallbackTitle(title: string, { width, height }: Box, largest: number, scale = 1) {
  const linesThatFit = (size: number) =>
    Math.max(1, Math.min(MAX_LINES, Math.floor(height / (LINE_HEIGHT_RATIO * size))))
  let size = largest * scale
  for (; size > MIN_LONG_WORD_SIZE; size -= 0.5) {
    const lines = lineCountOf(title, width / size)
    const isWordTooLong = lines === Infinity
    // Below `MIN_FONT_SIZE`, a title shrinks only to fit a long word. Otherwise its end is cut off.
    if (lines <= linesThatFit(size) || (!isWordTooLong && size <= MIN_FONT_SIZE)) break
  }
  return { fontSize: size / scale, lineHeight: (LINE_HEIGHT_RATIO * size) / scale, lines: linesThatFit(size) }
}
