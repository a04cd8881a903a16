/** The service accepts at most this many ids per request. */
const MAX_REVEALS = 50

/**
 * Adds the id of a spoiler that the viewer has revealed. Drops the oldest ids if there are too many for a
 * request.
 */
export const withRevealedSpoiler = (ids: readonly string[], id: string): string[] =>
  [...ids.filter(revealedId => revealedId !== id), id].slice(-MAX_REVEALS)
