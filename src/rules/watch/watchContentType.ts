import type { WorkDetail } from '@/contract/works'

/** The item's type for the measurement service. An unknown item counts as an episode. */
export function watchContentType(id: string, work: WorkDetail | null): 'episode' | 'trailer' | 'special' {
  if (work?.specials?.some(special => special.id === id)) return 'special'
  return work?.episodes.find(episode => episode.id === id)?.number === 0 ? 'trailer' : 'episode'
}
