import { escapeHtml } from './escapeHtml'

/** A piece of a post's text, without the asterisks that make it bold. */
export type PostTextRun = Readonly<{ text: string; bold: boolean }>

/** Text between two pairs of asterisks, without asterisks or line ends inside. */
const BOLD = /\*\*([^*\r\n]+)\*\*/g

type Span = Readonly<{ start: number; end: number }>

/** A character is escaped by an odd number of backslashes before it. */
function isEscaped(text: string, index: number): boolean {
  let firstBackslash = index
  while (text[firstBackslash - 1] === '\\') firstBackslash--
  return (index - firstBackslash) % 2 === 1
}

/** Returns the parts of a text that are code. Code starts and ends with the same number of backticks. */
function codeSpans(text: string): Span[] {
  const spans: Span[] = []
  let opening: Readonly<{ start: number; length: number }> | null = null
  for (const { 0: backticks, index: start } of text.matchAll(/`+/g)) {
    if (isEscaped(text, start)) continue
    if (!opening) opening = { start, length: backticks.length }
    else if (backticks.length === opening.length) {
      spans.push({ start: opening.start, end: start + backticks.length })
      opening = null
    }
  }
  return spans
}

const isBold = (text: string, inner: string, { start, end }: Span) =>
  inner.trim() === inner &&
  text[start - 1] !== '*' &&
  text[end] !== '*' &&
  !isEscaped(text, start) &&
  !isEscaped(text, end - 2)

/** Splits a post's text into plain and bold pieces. Only the asterisks around bold text are removed. */
export function postTextRuns(text: string): PostTextRun[] {
  const runs: PostTextRun[] = []
  const codeParts = codeSpans(text)
  let codeIndex = 0
  let textStart = 0
  const addPlain = (end: number) => {
    if (end > textStart) runs.push({ text: text.slice(textStart, end), bold: false })
  }
  for (const { 0: boldText, 1: inner = '', index: start } of text.matchAll(BOLD)) {
    const end = start + boldText.length
    // Moves on to the first code that ends after `start`. Asterisks that overlap with code are not markup.
    while ((codeParts[codeIndex]?.end ?? Infinity) <= start) codeIndex++
    const isCode = (codeParts[codeIndex]?.start ?? Infinity) < end
    if (isCode || !isBold(text, inner, { start, end })) continue
    addPlain(start)
    runs.push({ text: inner, bold: true })
    textStart = end
  }
  addPlain(text.length)
  return runs
}

export const postTextPlain = (text: string): string =>
  postTextRuns(text)
    .map(run => run.text)
    .join('')

/** Returns the text as an HTML paragraph that `parsePostHtml` can parse. */
export function postTextHtml(text: string): string {
  const pieces = postTextRuns(text).map(run => {
    const html = escapeHtml(run.text).replace(/\r\n|\r|\n/g, '<br>')
    return run.bold ? `<strong>${html}</strong>` : html
  })
  return `<p>${pieces.join('')}</p>`
}
