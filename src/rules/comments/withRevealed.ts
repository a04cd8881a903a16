/** The service takes no more of them at once. */
const MOST_REVEALS = 50

/** The spoilers that a viewer has opened, the newest last. */
export const withRevealed = (ids: readonly string[], id: string): string[] =>
  [...ids.filter(one => one !== id), id].slice(-MOST_REVEALS)
