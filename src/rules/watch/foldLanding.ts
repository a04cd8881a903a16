/** Pages that keep the tab bar in sight. */
const TABBED = new Set(['(consumer)', 'my', 'work/[slug]', 'works/[slug]', 'creator/[slug]'])

/**
 * How the mini player lies over the page that a folded watch page uncovers, by the name of its route. Null
 * where it has no place: over another video, and when there is no page below.
 */
export const foldLanding = (below: string | undefined): { overTabs: boolean } | null =>
  below === undefined || below.startsWith('watch/') ? null : { overTabs: TABBED.has(below) }
