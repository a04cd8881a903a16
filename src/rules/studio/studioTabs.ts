export interface StudioTab {
  name: 'works' | 'settings' | 'audience' | 'community'
  /** What its address has after that of the studio. */
  suffix: string
}

export const STUDIO_TABS: readonly StudioTab[] = Object.freeze([
  { name: 'works', suffix: '' },
  { name: 'settings', suffix: '/settings' },
  { name: 'audience', suffix: '/audience' },
  { name: 'community', suffix: '/community' },
])

/** The tab to which a page belongs. A work's editor stands below the works. */
export function studioTabOf(base: string, path: string): StudioTab['name'] {
  const rest = path.startsWith(base) ? path.slice(base.length) : ''
  return STUDIO_TABS.find(({ suffix }) => suffix && rest.startsWith(suffix))?.name ?? 'works'
}
