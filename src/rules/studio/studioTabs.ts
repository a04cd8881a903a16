export interface StudioTab {
  name: 'works' | 'settings' | 'audience' | 'community'
  /** The tab's path after the path of the studio. */
  suffix: string
}

export const STUDIO_TABS: readonly StudioTab[] = Object.freeze([
  { name: 'works', suffix: '' },
  { name: 'settings', suffix: '/settings' },
  { name: 'audience', suffix: '/audience' },
  { name: 'community', suffix: '/community' },
])

/** Returns the tab to which a page belongs. A work's editor belongs to the works tab. */
export function studioTabOf(base: string, path: string): StudioTab['name'] {
  const rest = path.startsWith(base) ? path.slice(base.length) : ''
  return STUDIO_TABS.find(({ suffix }) => suffix && rest.startsWith(suffix))?.name ?? 'works'
}
