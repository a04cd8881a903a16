/** Sentences in a row; an empty one at the end keeps the space before a link. A full-width stop brings its own. */
export const sentences = (...all: string[]): string => all.join(' ').replace(/。 /g, '。')
