/**
 * Joins sentences with spaces, except after a Chinese or Japanese full stop. If a link follows the text, pass
 * an empty last sentence to get a space before the link.
 */
export const joinSentences = (...all: string[]): string => all.join(' ').replace(/。 /g, '。')
