/**
 * Joins sentences with spaces, but without one after a full-width stop. An empty last sentence keeps the
 * space before a link.
 */
export const joinSentences = (...all: string[]): string => all.join(' ').replace(/。 /g, '。')
