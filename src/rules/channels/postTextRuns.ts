import { escapeHtml } from './escapeHtml'

/** A piece of a post's text, without the asterisks that make it bold. */
export type PostTextRun = Readonly<{ text: string; bold: boolean }>

/** Text between two pairs of asterisks, without asterisks or line ends inside. */
const BOLD = /\*\*([^*\r\n]+)\*\*/g

type Span = Readonly<{ start: number; end: number }>

/** A character is escaped by an odd number of backslashes before it. */
function isEscaped(text: string, place: number): boolean {
  let first = place
  while (text[first - 1] === '\\') first--
  return (place - first) % 2 === 1
}

/** Returns the parts of a text that are code. Code starts and ends with the same number of backticks. */
function codeSpans(text: string): Span[] {
  const spans: Span[] = []
  let open: Readonly<{ start: number; length: number }> | null = null
  for (const { 0: run, index: start } of text.matchAll(/`+/g)) {
    if (isEscaped(text, start)) continue
    if (!open) open = { start, length: run.length }
    else if (run.length === open.length) {
      spans.push({ start: open.start, end: start + run.length })
      open = null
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
  const codes = codeSpans(text)
  let code = 0
  let done = 0
  const addPlain = (end: number) => {
    if (end > done) runs.push({ text: text.slice(done, end), bold: false })
  }
  for (const { 0: marked, 1: inner = '', index: start } of text.matchAll(BOLD)) {
    const end = start + marked.length
    while ((codes[code]?.end ?? Infinity) <= start) code++
    const isCode = (codes[code]?.start ?? Infinity) < end
    if (isCode || !isBold(text, inner, { start, end })) continue
    addPlain(start)
    runs.push({ text: inner, bold: true })
    done = end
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
