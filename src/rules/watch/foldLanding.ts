/** Pages that keep the tab bar in sight. */
const TABBED = new Set(['(consumer)', 'my', 'work/[slug]', 'works/[slug]', 'creator/[slug]'])

interface Page {
  name: string
  /** Of the tabs, where the page holds some. */
  state?: Readonly<{ index?: number; routes: readonly Readonly<{ name: string }>[] }>
}

/** The shorts have the whole height for themselves. */
const isTabbed = ({ name, state }: Page) =>
  TABBED.has(name) && state?.routes[state.index ?? 0]?.name !== 'clips'

/**
 * How the mini player lies over the page that a folded watch page uncovers, by its route. Null
 * where it has no place: over another video, and when there is no page below.
 */
export const foldLanding = (below: Page | undefined): { overTabs: boolean } | null =>
  below === undefined || below.name.startsWith('watch/') ? null : { overTabs: isTabbed(below) }
