const ROUTES_WITH_TABS = new Set(['(consumer)', 'my', 'work/[slug]', 'works/[slug]', 'creator/[slug]'])

interface Page {
  name: string
  /** State of the page's tabs, if it has any. */
  state?: Readonly<{ index?: number; routes: readonly Readonly<{ name: string }>[] }>
}

/** The shorts tab (`clips`) hides the tab bar. */
const isTabbed = ({ name, state }: Page) =>
  ROUTES_WITH_TABS.has(name) && state?.routes[state.index ?? 0]?.name !== 'clips'

/**
 * Returns where the mini player goes on `below`, the page under a minimized watch page. `overTabs` is true if
 * that page has a tab bar. Returns null when the mini player cannot be shown: over another watch page, or
 * without a page below.
 */
export const miniPlayerPlacement = (below: Page | undefined): { overTabs: boolean } | null =>
  below === undefined || below.name.startsWith('watch/') ? null : { overTabs: isTabbed(below) }
