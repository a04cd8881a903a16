import type { WorkSections } from './workSections'

export type WorkTab = 'episodes' | 'shorts' | 'community'

type Counted = Readonly<Pick<WorkSections, 'hasEpisodes' | 'trailerVideo' | 'specialCount' | 'posterOnly'>>

export function workTabs(sections: Counted, hasPosts: boolean): WorkTab[] {
  const { hasEpisodes, trailerVideo, specialCount, posterOnly } = sections
  if (posterOnly) return hasPosts ? ['episodes', 'community'] : ['community']
  const hasList = hasEpisodes || trailerVideo !== null || specialCount > 0 || hasPosts
  return hasList ? ['episodes', 'shorts', 'community'] : ['shorts', 'community']
}

/**
 * Returns the requested tab. If none was requested, returns the episodes, or the shorts of a work without
 * episodes. If that tab isn't visible, returns the first visible tab.
 */
export function activeWorkTab(
  { hasEpisodes, trailerVideo, specialCount }: Counted,
  visible: readonly WorkTab[],
  requestedTab: WorkTab | null,
): WorkTab | null {
  const defaultTab = hasEpisodes || trailerVideo || specialCount > 0 ? 'episodes' : 'shorts'
  const tab = requestedTab ?? defaultTab
  return visible.includes(tab) ? tab : (visible[0] ?? null)
}
