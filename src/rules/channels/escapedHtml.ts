const ESCAPES = [
  ['&', '&amp;'],
  ['<', '&lt;'],
  ['>', '&gt;'],
] as const

/** Plain text as it stands between tags; an attribute would need its quotes escaped too. */
export const escapedHtml = (text: string): string =>
  ESCAPES.reduce((html, [character, escape]) => html.replaceAll(character, escape), text)
