/**
 * Joins sentences with spaces, except after the full stop of Chinese and Japanese. If a link follows, pass an
 * empty last sentence, so that there is a space before the link.
 */
export const joinSentences = (...all: string[]): string => all.join(' ').replace(/。 /g, '。')
