interface Room {
  width: number
  height: number
}

const LINE = 1.15
const LINES = 3
/**
 * A title that is too long shrinks to `SMALLEST` before it is cut. A word that is too long shrinks to
 * `TINIEST` before it is broken.
 */
const SMALLEST = 9
const TINIEST = 6

/** Matches text that is never broken across lines: a word, or one Japanese or Chinese character. */
const PIECES = /[\u2e80-\u9fff\uff00-\uffef]|[^\s\u2e80-\u9fff\uff00-\uffef-]+-?/g
const WIDE = /[\u2e80-\uffef]/
const GAP = 0.3

/** The width of a bold letter, as a share of the font size. */
const letterWidth = (letter: string) => (WIDE.test(letter) ? 1 : /[a-z]/.test(letter) ? 0.57 : 0.72)
const widthOf = (piece: string) => [...piece].reduce((sum, letter) => sum + letterWidth(letter), 0)

function linesOf(title: string, width: number) {
  let [lines, used] = [1, 0]
  for (const piece of title.match(PIECES) ?? []) {
    const needed = widthOf(piece)
    if (needed > width) return Infinity
    if (used + needed > width) [lines, used] = [lines + 1, 0]
    used += needed + GAP
  }
  return lines
}

/**
 * Returns the largest text size at which a title fits the place of a missing picture without breaking a word.
 * The phone multiplies text sizes by `scale`, so the result is divided by it.
 */
export function fallbackLettering(title: string, { width, height }: Room, largest: number, scale = 1) {
  const room = (size: number) => Math.max(1, Math.min(LINES, Math.floor(height / (LINE * size))))
  let size = largest * scale
  for (; size > TINIEST; size -= 0.5) {
    const lines = linesOf(title, width / size)
    if (lines <= room(size) || (lines < Infinity && size <= SMALLEST)) break
  }
  return { fontSize: size / scale, lineHeight: (LINE * size) / scale, lines: room(size) }
}
