interface Room {
  width: number
  height: number
}

const LINE = 1.15
const LINES = 3
/** Down to here a long title shrinks before it is cut, and down to there a long word before it is broken. */
const SMALLEST = 9
const TINIEST = 6

/** What stays whole in a line: a word, or one letter of Japanese and Chinese. */
const PIECES = /[\u2e80-\u9fff\uff00-\uffef]|[^\s\u2e80-\u9fff\uff00-\uffef-]+-?/g
const WIDE = /[\u2e80-\uffef]/
const GAP = 0.3

/** Of bold letters, in parts of their size. */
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
 * How large a title is written where a picture should be: as a whole, and without a break within a word. The phone
 * then enlarges the letters by its own scale.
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
