/** The service accepts at most this many ids per request. */
const MAX_REVEALS = 50

/**
 * Adds a spoiler that the viewer has revealed, the newest last. Above the limit, the oldest ones are dropped.
 */
export const withRevealedSpoiler = (ids: readonly string[], id: string): string[] =>
  [...ids.filter(one => one !== id), id].slice(-MAX_REVEALS)
