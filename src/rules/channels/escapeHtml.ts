const ESCAPES = [
  ['&', '&amp;'],
  ['<', '&lt;'],
  ['>', '&gt;'],
] as const

/** Escapes plain text for use between tags. In attributes, quotes would have to be escaped too. */
export const escapeHtml = (text: string): string =>
  ESCAPES.reduce((html, [character, escape]) => html.replaceAll(character, escape), text)
